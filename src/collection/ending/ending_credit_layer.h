#pragma once

#include "ui/layers/base_layer.h"

class BackDownLoadLayer;

// The credits' movie, after its download if that is still to come. Sends "ending_end_credit" when the
// movie has ended, was skipped, or can't be had.
class EndingCreditLayer : public BaseLayer {
public:
    static EndingCreditLayer* create(int charaId, int endingType) {
        return createObject<EndingCreditLayer>(charaId, endingType);
    }
    EndingCreditLayer();
    ~EndingCreditLayer() override;
    bool init(int charaId, int endingType);
    using BaseLayer::init;

    static std::string getMovieFileName(int charaId, int endingType);
    // Fetches the movie while the ending's story is read. One download runs at a time.
    static void backDonwloadMovie(int charaId, int endingType);

private:
    static void onDownloadFinished(bool ok);
    void playOrWait();
    void startMovie();
    static void onEndCredit(Node* picture);

    static RefPtr<BackDownLoadLayer> _layer; // the download under way

    int charaId_ = 0;
    int endingType_ = 0;
    bool waiting_ = false;
};
