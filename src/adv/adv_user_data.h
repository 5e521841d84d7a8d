#pragma once

#include "data/json11.h"

#include <cstdint>
#include <string>
#include <vector>

// What a reader has left on a page of a story.
struct CommentInfo {
    int pageNo = 0;
    int64_t commentId = 0;
    std::string comment;
    int goodCnt = 0;
    bool isOwner = false; // the player's own
};

// The player and the story being played, as scripts and scenes see them. It lives across stories.
class ADVUserData {
public:
    static ADVUserData* create();
    static ADVUserData* share() { return create(); }
    static void deleter();
    void clear(); // for the next story; the first-play flag and the function's name stay

    void setReplayFlg(bool replay) { replay_ = replay; }
    bool isReplayFlg() const { return replay_; }
    void setFirstPlayFlg(bool firstPlay) { firstPlay_ = firstPlay; }
    bool isFirstPlayFlg() const { return firstPlay_; }
    void setDownload(bool download) { download_ = download; } // the script is only listing its files
    bool isDownload() const { return download_; }
    void setStoryId(int storyId) { storyId_ = storyId; }
    int getStoryId() const { return storyId_; }
    void setCallLuaFuncName(const std::string& name) { callLuaFuncName_ = name; }
    std::string getCallLuaFuncName() const { return callLuaFuncName_; }
    void resetCallLuaFuncName() { callLuaFuncName_ = kMainFunction; }

    void setReplayInfo(const json11::Json& reply); // adds its "commentList"
    void getComentInfos(std::vector<CommentInfo>* comments, int pageNo) const;

    std::string getNameStr() const; // the heroine's
    int getCoin() const { return 0; }
    int getDia() const { return 0; }
    int getYear() const; // since 1900
    int getMonth() const;
    int getDay() const;
    int getHour() const;
    int getMinute() const;
    int getTextSpeed() const; // 1 normal, 2 fast, 3 slow

    // 1 or 0: the answer is the last one given to its question; the story has been read, in this playthrough or any.
    int getChoiceStatus(int choiceId) const;
    int getStoryuStatus(int storyId, bool inThisPlaythrough) const;
    void setChoiceId(int choiceId); // tells the scene
    void setKeepScreen(bool on);

private:
    static constexpr const char* kMainFunction = "main";
    static inline std::string callLuaFuncName_ = kMainFunction;

    bool replay_ = false;
    bool download_ = false;
    bool firstPlay_ = false;
    int storyId_ = 0;
    std::vector<CommentInfo> comments_;
};
