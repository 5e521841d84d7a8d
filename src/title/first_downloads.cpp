/*
 * Asks the server for a list of files to fetch and calls goOn at once if it is empty; otherwise
 * the download screen takes over and goOn follows its good end.
 */
#include "title/first_downloads.h"

#include "net/requests.h"
#include "platform/settings.h"
#include "ui/enviroment_utils.h"
#include "ui/screens.h"

void fetchMissingFiles(std::function<void()> goOn, std::function<void(const std::string& message)> onError) {
    auto* request = GetDownloadDestAPI::create();
    request->setJsonResponseHandler([goOn](json11::Json reply) {
        std::vector<std::string> first, others;
        WebApi::splitDownloadList(reply, &first, &others);
        if (first.empty() && others.empty()) return goOn();
        const auto onEnd = [goOn, reply](bool ok) {
            if (!ok) return EnviromentUtils::replaceScene(screens().title(false));
            // Stored just after a good end, so a download that didn't finish leaves the earlier
            // version standing.
            WebApi::storeDataVersion(reply);
            goOn();
        };
        // The first time the player starts the game by a button of that screen.
        const bool autoEnd = !Settings::get().getBool("firstDownload", true);
        EnviromentUtils::replaceScene(screens().download(first, others, onEnd, autoEnd));
    });
    request->setErrorMsgHandler([onError](long, std::string message, long) {
        if (!WebApi::hasToldPlayer()) onError(message);
    });
    request->send();
}
