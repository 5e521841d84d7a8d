#pragma once

#include "server/http/json.h"
#include "server/store/database.h"

namespace server {

struct Comment {
    int pageNo = 0;
    int64_t commentId = 0;
    std::string comment;
    int goodCnt = 0, isOwner = 0;
    RECORD(pageNo, commentId, comment, goodCnt, isOwner)
};

// What a new server begins with, so that the first reader is not alone.
struct FirstComments {
    struct Entry {
        int storyId = 0, pageNo = 0, goodCnt = 0;
        std::string comment;
        RECORD(storyId, pageNo, goodCnt, comment)
    };
    std::vector<Entry> commentList;
    RECORD(commentList)
};

// What readers leave on the pages of a story, for all the others.
class Comments {
public:
    enum Mark { kGood = 1, kReported = 2 }; // what somebody reported is shown to him no more

    explicit Comments(Database& db);
    void seed(const FirstComments& first); // unless there are comments already

    std::vector<Comment> on(int storyId, int64_t reader);
    void post(int storyId, int pageNo, int64_t author, std::string text);
    void mark(int64_t commentId, int64_t reader, Mark mark); // each reader once

private:
    Database& db_;
};

} // namespace server
