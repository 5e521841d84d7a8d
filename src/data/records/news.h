#pragma once

#include "data/record.h"

// A news item.
class InformationInfo : public Record<InformationInfo> {
    COLUMN(0, int, Id)
    COLUMN(1, int, DispOrder)
    COLUMN(2, std::string, Title)
    COLUMN(3, std::string, StartDt)
    COLUMN(4, std::string, EndDt)
    COLUMN(5, int, Important)
    COLUMN(6, bool, ReadFlg) // the server calls it new
    COLUMN(7, std::string, UpdateDt)

    bool checkShowItem() const { return true; }
    // New for the server, and not opened here since its last update.
    bool checkShowNew() const;
    // Remembers that it was opened.
    void readInfo();
};

// A news item that was opened on this device, and its state then.
class ReadInfoInfo : public Record<ReadInfoInfo> {
    COLUMN(0, int, Id)
    COLUMN(1, bool, Read)
    COLUMN(2, std::string, UpdateDt)
};

// A line that runs through the footer bar.
class NotificationInfo : public Record<NotificationInfo> {
    COLUMN(0, int, Id)
    COLUMN(1, int, DispOrder)
    COLUMN(2, std::string, Title)
    COLUMN(3, std::string, Detail)
    COLUMN(4, std::string, StartDt)
    COLUMN(5, std::string, EndDt)
};

enum BannerType { BANNER_LOGIN_NOTICE = 1, BANNER_HOME = 2, BANNER_SHOP = 3 };

class BannerInfo : public Record<BannerInfo> {
    COLUMN(0, int, BannerId)
    COLUMN(1, std::string, Name)
    COLUMN(2, int, BannerType)
    COLUMN(3, std::string, UrlImgFile)
    COLUMN(4, int, DispOrder)
    COLUMN(5, std::string, StartDt)
    COLUMN(6, std::string, EndDt)
    COLUMN(7, int, NoticeId)
    COLUMN(8, std::string, UrlLinkage)
    FIELD(bool, EpilogueBanner)
    FIELD(int, EpilogueShopItemId)
    FIELD(int, EpilogueCharaId)
};

// Whether the player hid a banner, and when it was last shown.
class BannerDispData : public Record<BannerDispData> {
    COLUMN(0, int, BannerId)
    COLUMN(1, int, BannerType)
    COLUMN(2, bool, NonDispFlg)
    COLUMN(3, int64_t, LastDispTime)
};

// What the download screen shows and says.
class DownLoadInfo : public Record<DownLoadInfo> {
    COLUMN(0, int, Id)
    COLUMN(2, std::string, Name)
    COLUMN(3, std::string, ImgFile)
    COLUMN(4, std::string, CharaVoicefile)
    COLUMN(1, int, DispOrder)
};
