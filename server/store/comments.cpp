/*
 * Stores short comments on story pages and the marks that readers leave on them, in two tables of
 * the shared database. Listing a story joins the two: good marks become a count, and a report
 * hides the comment from the reader who made it. Seeding goes through the same post() as a
 * player's comment, so the same limits hold for both.
 */
#include "server/store/comments.h"

#include <algorithm>

#include "server/http/request.h"

namespace server {

namespace {

constexpr int kMostLetters = 20;
constexpr int64_t kMostShown = 100;
constexpr int64_t kNobody = -1; // no player has this id, or one below it

}

Comments::Comments(Database& db) : db_(db) {
    db.createTables(R"(
        create table if not exists comments(
            id integer primary key autoincrement,
            story integer not null,
            page integer not null,
            author integer not null,
            text text not null);
        create index if not exists comments_by_story on comments(story);
        create table if not exists marks(
            comment integer not null references comments,
            reader integer not null,
            mark integer not null,
            primary key(comment, reader, mark)) without rowid;
    )");
}

// One transaction covers all entries: if post() refuses one of them, none stay, and the next start
// finds the table empty and tries again.
void Comments::seed(const FirstComments& first) {
    Transaction transaction(db_);
    if (db_.query("select 1 from comments").next()) return;
    for (const FirstComments::Entry& entry : first.commentList) {
        post(entry.storyId, entry.pageNo, kNobody, entry.comment);
        // The primary key allows one good mark per reader and comment, so each like needs a reader
        // of its own: goodCnt 3 gives the readers -1, -2 and -3. max(id) is the comment just
        // posted, as the transaction keeps other writers out.
        for (int64_t like = 0; like < entry.goodCnt; ++like)
            db_.execute("insert into marks select max(id), ?, ? from comments", kNobody - like, int64_t{kGood});
    }
    transaction.commit();
}

std::vector<Comment> Comments::on(int storyId, int64_t reader) {
    std::vector<Comment> comments;
    // The marks 1 and 2 in the SQL are kGood and kReported and must change with them. The newest
    // comments come first, so the limit cuts off the oldest.
    auto rows = db_.query(R"(
        select page, id, text, (select count(*) from marks where comment = id and mark = 1), author = ?2
        from comments
        where story = ?1 and not exists(select 1 from marks where comment = id and reader = ?2 and mark = 2)
        order by id desc limit ?3)",
                          int64_t{storyId}, reader, kMostShown);
    while (rows.next())
        comments.push_back({static_cast<int>(rows.number(0)), rows.number(1), rows.text(2),
                            static_cast<int>(rows.number(3)), static_cast<int>(rows.number(4))});
    return comments;
}

// It flies over the pages of others in a single line.
void Comments::post(int storyId, int pageNo, int64_t author, std::string text) {
    std::replace_if(
        text.begin(), text.end(), [](char c) { return c == '\n' || c == '\r'; }, ' ');
    // Counts the UTF-8 bytes that begin a letter and skips those of the form 10xxxxxx: "あい" has
    // six bytes but two letters. Line breaks are spaces by now and count too.
    const auto letters = std::count_if(text.begin(), text.end(), [](char c) { return (c & 0xC0) != 0x80; });
    if (letters == 0 || letters > kMostLetters) throw Refusal("コメントは1文字から20文字までです。");
    db_.execute("insert into comments(story, page, author, text) values(?, ?, ?, ?)", int64_t{storyId}, int64_t{pageNo},
                author, text);
}

void Comments::mark(int64_t commentId, int64_t reader, Mark mark) {
    if (!db_.query("select 1 from comments where id = ?", commentId).next())
        throw Refusal("コメントが見つかりません。");
    // A repeated mark meets the primary key and is ignored without an error.
    db_.execute("insert or ignore into marks(comment, reader, mark) values(?, ?, ?)", commentId, reader, int64_t{mark});
}

} // namespace server
