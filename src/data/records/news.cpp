/*
 * Keeps an opened news item from showing as new until its UpdateDt text differs from the one
 * stored on opening.
 */
#include "data/records/news.h"

#include "data/sql_handler.h"

bool InformationInfo::checkShowNew() const {
    const ReadInfoInfo* mark = SQLHandler::getReadInfoData(getId());
    const bool opened = mark && mark->getRead() && mark->getUpdateDt() == getUpdateDt();
    return getReadFlg() && !opened;
}

void InformationInfo::readInfo() { SQLHandler::setReadInfoData(getId(), true, getUpdateDt()); }
