#pragma once

#include "data/record.h"

// A character's profile.
class CharaInfo : public Record<CharaInfo> {
    COLUMN(0, int, CharaId)
    COLUMN(1, std::string, Name)
    COLUMN(2, std::string, Caption)
    COLUMN(3, std::string, Birthday)
    COLUMN(4, std::string, LikeFood)
    COLUMN(5, std::string, DislikeFood)
    COLUMN(6, int, NormalEndRewardId)
    COLUMN(7, int, LoveEndRewardId)
    COLUMN(8, int, RuvoEndRewardId)
};

// One of the shapes in which a character is seen.
class CharaViewInfo : public Record<CharaViewInfo> {
    COLUMN(0, int, CharaViewId)
    COLUMN(1, std::string, Name)
    COLUMN(2, std::string, Nickname)
    COLUMN(3, std::string, Caption)
    COLUMN(4, int, CharaId)
    COLUMN(6, std::string, DeformImgFile)
    COLUMN(5, std::string, RealImgfile)
    COLUMN(7, int, FirstStoryId)
};

// What a character may say on the home screen, and when.
class HomeInfo : public Record<HomeInfo> {
    COLUMN(0, int, Id)
    COLUMN(1, int, CharaViewId)
    COLUMN(2, int, LoveVal)
    COLUMN(3, int, Rate)
    COLUMN(4, std::string, DateSt)
    COLUMN(5, std::string, TimeSt)
    COLUMN(6, std::string, DateEd)
    COLUMN(7, std::string, TimeEd)
    COLUMN(8, std::string, BodyImgCode)
    COLUMN(9, std::string, FaceImgCode)
    COLUMN(10, std::string, FacialImgCode)
    COLUMN(11, std::string, CharaVoiceFile)
    COLUMN(12, std::string, Serif)
    COLUMN(13, int, CharaId)
};

// The most LOVE (type 1) or the least RUVO (type 2) of a chapter; chara 0 stands for all without a row.
class ParamControlInfo : public Record<ParamControlInfo> {
    COLUMN(0, int, CharaId)
    COLUMN(1, int, ChapterNo)
    COLUMN(2, int, ParamType)
    COLUMN(3, int, ParamLimit)
};

// How far the player has come with a character.
class CharacterData : public Record<CharacterData> {
    COLUMN(0, int, CharaId)
    COLUMN(1, int, RuvoPt)
    COLUMN(2, int, LovePt)
    COLUMN(3, int64_t, ItemUseTime)
    COLUMN(4, int, TotalMinRuvoPt)
    COLUMN(5, int, TotalMaxLovePt)
    COLUMN(6, int, NormalEndCount)
    COLUMN(7, int, LoveEndCount)
    COLUMN(8, int, RuvoEndCount)
    COLUMN(9, int, PieceCount)
};
