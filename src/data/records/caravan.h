#pragma once

#include "data/record.h"

#include "engine/base/log.h"

// A level of the caravan; exp is where it begins.
class CaravanInfo : public Record<CaravanInfo> {
    COLUMN(0, int, CaravanLevel)
    COLUMN(1, int, Exp)
    COLUMN(2, int, TenantCapa)
    COLUMN(3, int, DecoCapa)
    COLUMN(4, int, VisitorCapa)
    COLUMN(5, int, CharinBonus)
};

// A step by which the caravan grows.
class CaravanExtendInfo : public Record<CaravanExtendInfo> {
    COLUMN(0, int, CaravanId)
    COLUMN(1, int, TenantCapa)
    COLUMN(2, int, PlaceId)
};

// Where and how large things stand on the screen. Scales are stored in per cent.
class CaravanPlaceInfo : public Record<CaravanPlaceInfo> {
    COLUMN(0, int, PlaceId)
    COLUMN(1, float, CharaScale)
    COLUMN(2, float, DecoScale)
    COLUMN(3, float, CaravanScale)
    COLUMN(4, int, BasePosX)
    COLUMN(5, int, BasePosY)
    COLUMN(6, int, TenantPosX)
    COLUMN(7, int, TenantPosY)
    COLUMN(8, int, TenantHeight)
    COLUMN(9, int, TenantCenterAdjust)

    void completeRow() {
        setCharaScale(getCharaScale() / 100);
        setDecoScale(getDecoScale() / 100);
        setCaravanScale(getCaravanScale() / 100);
    }
};

class CaravanTenantInfo : public Record<CaravanTenantInfo> {
    COLUMN(0, int, Id)
    COLUMN(1, std::string, Name)
    COLUMN(2, std::string, Caption)
    COLUMN(3, int, ExchangedCharin)
    FIELD(std::string, ObjImgFile)

    void completeRow() { setObjImgFile(formatText("ruvo_tn_%04d.png", getId())); }
};

class CaravanDecoInfo : public Record<CaravanDecoInfo> {
    COLUMN(0, int, Id)
    COLUMN(1, std::string, Name)
    COLUMN(2, std::string, Caption)
    COLUMN(3, int, PossLimit)
    COLUMN(4, int, ExchangedCharin)
    FIELD(std::string, ObjImgFile)

    bool checkPossLimit(int count) const { return count >= 0 && count <= getPossLimit(); }
    void completeRow() { setObjImgFile(formatText("ruvo_dc_%04d.png", getId())); }
};

// The picture of one background layer where the caravan stands.
class CaravanPositionInfo : public Record<CaravanPositionInfo> {
    COLUMN(0, int, CaravanPosId)
    COLUMN(1, int, BelongType)
    COLUMN(2, int, BackgroundType)
    COLUMN(3, int, BackgroundId)
};

// A line of the mascot.
class PokkelRemarkInfo : public Record<PokkelRemarkInfo> {
    COLUMN(0, int, Seq)
    COLUMN(1, std::string, Message)
    COLUMN(2, std::string, RemarkVoiceFile)
    COLUMN(3, int, ChapterNo)
    COLUMN(4, int, RouteId)
    COLUMN(5, int, BelongType)
    COLUMN(6, int, TimingType)
    COLUMN(7, int, TimingVal)
    COLUMN(8, int, Rate)
};

// What a decoration does while it stands in the caravan.
class BoostInfo : public Record<BoostInfo> {
    COLUMN(0, int, DecoId)
    COLUMN(1, int, Seq)
    COLUMN(2, int, BoostType)
    COLUMN(3, int, CondVal)
    COLUMN(4, int, BoostVal)
};

// The boosts of all decorations that stand there, summed.
class BoostData : public Record<BoostData> {
    COLUMN(0, int, BoostType)
    COLUMN(1, int, CondVal)
    COLUMN(2, int, SumBoostVal)
};

// The game's constants that the master data set.
enum GAME_ENV_TYPE {
    GAME_ENV_FEVER_VISIT_INTERVAL = 1, // tenths of a second
    GAME_ENV_FEVER_TIME = 2,           // seconds
    GAME_ENV_MAP_PRICE_DIVISOR = 7,
    GAME_ENV_VISIT_INTERVAL = 8, // seconds
    GAME_ENV_CLEAR_PRICE = 9,
    GAME_ENV_AWAY_VISIT_INTERVAL = 11, // seconds
};

class GameEnvInfo : public Record<GameEnvInfo> {
    COLUMN(0, int, Id)
    COLUMN(1, int, EnvType)
    COLUMN(2, int, Value)
    COLUMN(3, std::string, Name)

    // 0 when the master data lack the type.
    static int valueOf(const RecordMap<GameEnvInfo>& all, GAME_ENV_TYPE type) {
        const auto found = all.find(type);
        return found == all.end() ? 0 : found->second->getValue();
    }
};
