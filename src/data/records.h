#pragma once

#include "data/records/balloon.h"
#include "data/records/caravan.h"
#include "data/records/chara.h"
#include "data/records/item.h"
#include "data/records/mission.h"
#include "data/records/news.h"
#include "data/records/player.h"
#include "data/records/shop.h"
#include "data/records/story.h"
#include "data/records/visitor.h"
