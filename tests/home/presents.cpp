/*
 * Runs checkGetReceive over a table of presents for one logged-in player, setting the free charin
 * afresh for each row, and compares the verdict with the one written in the row.
 */
#include "data/sql_handler.h"
#include "home/presents/present_check.h"
#include "manager/item_manager.h"
#include "tests/support/game.h"

#include <doctest/doctest.h>

TEST_CASE_FIXTURE(TestGame, "A present is taken, exchanged or refused by what the player holds") {
    logIn("rich");
    constexpr int kOwnedCard = 3010010, kNewCard = 3010001, kOwnedTenant = 2, kHeldKey = 101;
    constexpr int kDecoId = 1, kDecosHeld = 2, kFullPurse = 9999999;
    const CaravanDecoInfo* deco = SQLHandler::getDecoInfo(kDecoId);
    // The last decoration rows hang on these two numbers. decoRoom fills the limit exactly, so
    // even a full purse does no harm; one more turns into decoWorth charin, which just fits a
    // purse short by that sum, and two more do not.
    const int decoRoom = deco->getPossLimit() - kDecosHeld, decoWorth = deco->getExchangedCharin();
    struct Case {
        int charin, type, id, count;
        RECEIVE_CHECK verdict;
    };
    // Charin may reach kFullPurse but not pass it: 500 more on 9999499 makes 9999999, while on
    // 9999500 it is one too many.
    const Case cases[] = {
        {kFullPurse - 500, rules::kCharin, rules::kCharinLimitItem, 500, RECEIVE_OK},
        {kFullPurse - 499, rules::kCharin, rules::kCharinLimitItem, 500, RECEIVE_OVER_LIMIT},
        {0, rules::kGem, 1, INT32_MAX, RECEIVE_OVER_LIMIT},
        {0, rules::kKeyItem, kHeldKey, 1, RECEIVE_OVER_LIMIT},
        {kFullPurse, rules::kCard, kNewCard, 1, RECEIVE_OK},
        {0, rules::kCard, kOwnedCard, 1, RECEIVE_AS_CHARIN},
        {kFullPurse, rules::kTenant, kOwnedTenant, 1, RECEIVE_CHARIN_OVER_LIMIT},
        {kFullPurse, rules::kDeco, kDecoId, decoRoom, RECEIVE_OK},
        {kFullPurse - decoWorth, rules::kDeco, kDecoId, decoRoom + 1, RECEIVE_AS_CHARIN},
        {kFullPurse - decoWorth, rules::kDeco, kDecoId, decoRoom + 2, RECEIVE_CHARIN_OVER_LIMIT},
        {0, rules::kStill, 1, 1, RECEIVE_OVER_LIMIT},
    };
    for (const Case& c : cases) {
        CAPTURE(&c - cases);
        UserData::getInstance()->setCoinFree(c.charin);
        ReceiveItemData* present = ReceiveItemData::create();
        present->setItemType(c.type);
        present->setItemId(c.id);
        present->setItemCnt(c.count);
        CHECK(checkGetReceive(*present) == c.verdict);
    }
}
