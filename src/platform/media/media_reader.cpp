/*
 * Decodes sound and pictures out of a file or a block of memory with FFmpeg, sound as 16-bit
 * stereo and pictures as RGBA. Opening wraps a C stream in FFmpeg's own reading calls, opens the
 * container and prepares one decoder for each kind of content. Reading then goes from the
 * container through the packet queues and the decoder to the resampler or the scaler. The
 * container and both queues are shared under one lock; decoders, frames and converters belong to
 * one side each, so that one thread can read sound while another reads pictures.
 */
#include "platform/media/media_reader.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/opt.h>
#include <libswresample/swresample.h>
#include <libswscale/swscale.h>
}

#include <algorithm>
#include <cstdio>
#include <deque>
#include <mutex>

namespace {
constexpr int kReadBuffer = 32768;
constexpr int kPixelGroup = 32;
constexpr int64_t kMostPixels = 4096 * 4096;
// A picture that claims to come later than this after the one before has a damaged time stamp.
constexpr double kLongestStill = 10;

// FFmpeg's freeing functions take the address of a pointer and clear it. Here that is the local
// copy, which is enough, as the unique_ptr has already let go of its own. The small functions
// below give the same form to calls that take a plain pointer.
template <auto function>
struct Free {
    template <class T>
    void operator()(T* object) const {
        function(&object);
    }
};
void closeInput(AVFormatContext** format) { avformat_close_input(format); }
void freeScaler(SwsContext** scaler) { sws_freeContext(*scaler); }
void closeFile(std::FILE** file) { std::fclose(*file); }
// The buffer is freed by way of the context, since FFmpeg may have put another one in place of the
// one it was given. The context doesn't free it by itself.
void freeReading(AVIOContext** reading) {
    av_freep(&(*reading)->buffer);
    avio_context_free(reading);
}

using Packet = std::unique_ptr<AVPacket, Free<av_packet_free>>;
using Frame = std::unique_ptr<AVFrame, Free<av_frame_free>>;

// FFmpeg wants an error code at the end, not 0. A short read is passed on as it is.
int readBytes(void* file, uint8_t* to, int size) {
    const size_t read = std::fread(to, 1, size, static_cast<std::FILE*>(file));
    return read > 0 ? int(read) : AVERROR_EOF;
}

int64_t seekBytes(void* of, int64_t place, int from) {
    auto* file = static_cast<std::FILE*>(of);
    // A question for the size must not move the place, so the old place is taken up again
    // afterwards.
    if (from & AVSEEK_SIZE) {
        const off_t here = ftello(file);
        fseeko(file, 0, SEEK_END);
        const off_t size = ftello(file);
        fseeko(file, here, SEEK_SET);
        return size;
    }
    // The force bit is only a hint to the reader and would make the origin unknown to fseeko.
    return fseeko(file, place, from & ~AVSEEK_FORCE) == 0 ? ftello(file) : -1;
}

// As the picture itself says. What it doesn't say stays as the scaler takes it.
void setColors(SwsContext* scaler, const AVFrame& frame) {
    int *from, *to, isFullFrom, isFullTo, brightness, contrast, saturation;
    if (sws_getColorspaceDetails(scaler, &from, &isFullFrom, &to, &isFullTo, &brightness, &contrast, &saturation) < 0)
        return;
    if (frame.color_range != AVCOL_RANGE_UNSPECIFIED) isFullFrom = frame.color_range == AVCOL_RANGE_JPEG;
    // All values are set in one call, so those that shall stay are handed back just as they were
    // read above.
    sws_setColorspaceDetails(scaler, sws_getCoefficients(frame.colorspace), isFullFrom, to, isFullTo, brightness,
                             contrast, saturation);
}

// One kind of content: its decoder, and the packets that were met while the other one was read.
struct Track {
    int index = -1;
    std::unique_ptr<AVCodecContext, Free<avcodec_free_context>> decoder;
    // Guarded by the container's lock, since the thread that reads the other track may append
    // here.
    std::deque<Packet> waiting;
    Frame frame{av_frame_alloc()};
};
} // namespace

// Members are destroyed from the last to the first: the container closes before the reading
// context it uses, and that one before the file.
struct MediaReader::Impl {
    std::unique_ptr<std::FILE, Free<closeFile>> file;
    std::unique_ptr<AVIOContext, Free<freeReading>> reading;
    std::unique_ptr<AVFormatContext, Free<closeInput>> format;
    std::mutex lock; // over the container
    // Set by the first failed read and never taken back; from then on only the waiting packets are
    // handed out.
    bool ended = false;

    Track sound, pictures;
    std::unique_ptr<SwrContext, Free<swr_free>> resampler;
    Frame resampled{av_frame_alloc()};
    std::unique_ptr<SwsContext, Free<freeScaler>> scaler;
    // Time of the last picture given out, from which the next one is judged. Only the pictures'
    // side uses it.
    double lastTime = 0;

    bool openContainer(std::FILE* opened);
    void openTrack(Track& track, AVMediaType type);
    Packet nextPacket(Track& track);
    bool decodeNext(Track& track);
    bool resample(AVFrame* frame);
    bool convert(const AVFrame& frame, Picture& picture);
    double timeOf(const AVFrame& frame, double duration) const;
};

bool MediaReader::Impl::openContainer(std::FILE* opened) {
    // Taken over first, so that the file is closed on every way out of here.
    file.reset(opened);
    // The buffer has to come from av_malloc, because FFmpeg may free or replace it itself.
    reading.reset(avio_alloc_context(static_cast<uint8_t*>(av_malloc(kReadBuffer)), kReadBuffer, 0, opened, readBytes,
                                     nullptr, seekBytes));
    AVFormatContext* context = avformat_alloc_context();
    context->pb = reading.get();
    // Lists of further files or addresses inside the content lead nowhere.
    av_opt_set(context, "protocol_whitelist", "none", 0);
    if (avformat_open_input(&context, "", nullptr, nullptr) < 0) return false; // has freed it
    format.reset(context);
    // Reads some packets ahead to learn what the headers leave open. FFmpeg keeps them and returns
    // them later from av_read_frame.
    if (avformat_find_stream_info(context, nullptr) < 0) return false;
    openTrack(sound, AVMEDIA_TYPE_AUDIO);
    openTrack(pictures, AVMEDIA_TYPE_VIDEO);
    return sound.decoder || pictures.decoder;
}

void MediaReader::Impl::openTrack(Track& track, AVMediaType type) {
    const AVCodec* codec = nullptr;
    track.index = av_find_best_stream(format.get(), type, -1, -1, &codec, 0);
    if (track.index < 0) return;
    track.decoder.reset(avcodec_alloc_context3(codec));
    // Has to be set before the decoder is opened and meets its first picture. At four bytes for
    // each pixel it also keeps a picture to about 64 MiB.
    track.decoder->max_pixels = kMostPixels;
    track.decoder->thread_count = 1;
    if (avcodec_parameters_to_context(track.decoder.get(), format->streams[track.index]->codecpar) < 0 ||
        avcodec_open2(track.decoder.get(), codec, nullptr) < 0) {
        // The index stays, but nextPacket asks for the decoder too and so drops these packets
        // instead of gathering them for nobody.
        track.decoder = nullptr;
    }
}

// Null at the end.
Packet MediaReader::Impl::nextPacket(Track& track) {
    // Held while reading as well: the container has one place in the file for both tracks.
    std::lock_guard guard(lock);
    while (track.waiting.empty() && !ended) {
        Packet packet(av_packet_alloc());
        if (av_read_frame(format.get(), packet.get()) < 0) {
            ended = true;
        } else if (packet->stream_index == sound.index && sound.decoder) {
            // Also a packet for the track that was asked for goes through its queue, which keeps
            // the order. Packets of other streams are freed at the end of the round.
            sound.waiting.push_back(std::move(packet));
        } else if (packet->stream_index == pictures.index && pictures.decoder) {
            pictures.waiting.push_back(std::move(packet));
        }
    }
    if (track.waiting.empty()) return nullptr;
    Packet packet = std::move(track.waiting.front());
    track.waiting.pop_front();
    return packet;
}

// Into the track's frame; false at the end. Damaged packets are passed over.
bool MediaReader::Impl::decodeNext(Track& track) {
    if (!track.decoder) return false;
    while (true) {
        // Asking for a frame before sending a packet means that the decoder has room for the
        // packet whenever one is sent.
        const int result = avcodec_receive_frame(track.decoder.get(), track.frame.get());
        if (result == 0) return true;
        if (result != AVERROR(EAGAIN)) return false;
        // At the end this sends null, which makes the decoder give out the frames it has held
        // back, and then report its end.
        avcodec_send_packet(track.decoder.get(), nextPacket(track).get());
    }
}

// Null for what the resampler still holds at the end. A file may change its kind of sound on the way.
bool MediaReader::Impl::resample(AVFrame* frame) {
    // Without a name for its channels, each frame would count as another kind of sound.
    if (frame && frame->ch_layout.order == AV_CHANNEL_ORDER_UNSPEC)
        av_channel_layout_default(&frame->ch_layout, frame->ch_layout.nb_channels);
    if (!resampler) resampler.reset(swr_alloc());
    for (int attempt = 0; attempt < 2; ++attempt) {
        // Clears the settings along with the old samples, so they are written anew each time. With
        // no sample count set, the resampler allocates the room itself.
        av_frame_unref(resampled.get());
        resampled->ch_layout = AV_CHANNEL_LAYOUT_STEREO;
        resampled->sample_rate = kSampleRate;
        resampled->format = AV_SAMPLE_FMT_S16;
        // Without any frame before, the resampler has no settings and holds nothing.
        if (!frame && !swr_is_initialized(resampler.get())) return false;
        const int result = swr_convert_frame(resampler.get(), resampled.get(), frame);
        if (result != AVERROR_INPUT_CHANGED) return result == 0;
        // A fresh resampler takes its settings from the frame on the second attempt.
        resampler.reset(swr_alloc());
    }
    return false;
}

bool MediaReader::Impl::convert(const AVFrame& frame, Picture& picture) {
    // The call either returns the old scaler or frees it and makes another, so the pointer has to
    // be released first.
    scaler.reset(sws_getCachedContext(scaler.release(), frame.width, frame.height, AVPixelFormat(frame.format),
                                      frame.width, frame.height, AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr, nullptr,
                                      nullptr));
    if (!scaler) return false;
    setColors(scaler.get(), frame);
    picture.width = frame.width;
    picture.height = frame.height;

    // The converter writes whole groups of pixels only: its rows are longer, and are closed up afterwards.
    const size_t row = frame.width * 4, wideRow = FFALIGN(frame.width, kPixelGroup) * 4;
    // A width of 100 has rows of 400 bytes, widened to 128 pixels or 512 bytes. The buffer keeps
    // the wide size, also after the rows are closed up, so a buffer of the same size can be used
    // again.
    if (picture.pixels.size() != wideRow * frame.height) picture.pixels = ByteBuffer(wideRow * frame.height);
    uint8_t* const to[4] = {picture.pixels.data()};
    const int rows[4] = {int(wideRow)};
    sws_scale(scaler.get(), frame.data, frame.linesize, 0, frame.height, to, rows);
    // With those numbers row 1 moves from byte 512 to 400, onto part of itself, hence memmove.
    // From the top down no row is overwritten before it has moved.
    for (int y = 1; row < wideRow && y < frame.height; ++y) std::memmove(to[0] + y * row, to[0] + y * wideRow, row);
    return true;
}

double MediaReader::Impl::timeOf(const AVFrame& frame, double duration) const {
    const AVStream& stream = *format->streams[pictures.index];
    if (frame.best_effort_timestamp == AV_NOPTS_VALUE) return lastTime + duration;
    const double start = format->start_time == AV_NOPTS_VALUE ? 0 : double(format->start_time) / AV_TIME_BASE;
    const double time = frame.best_effort_timestamp * av_q2d(stream.time_base) - start;
    // Times never go back. After a picture at 2 s that lasts 0.04 s, a stamp of 1.5 s becomes 2
    // and one of 50 s becomes 2.04.
    return time > lastTime + kLongestStill ? lastTime + duration : std::max(time, lastTime);
}

MediaReader::MediaReader(std::unique_ptr<Impl> impl) : impl_(std::move(impl)) {}
MediaReader::~MediaReader() = default;

std::unique_ptr<MediaReader> MediaReader::open(const std::string& file) { return open(std::fopen(file.c_str(), "rb")); }

std::unique_ptr<MediaReader> MediaReader::open(std::string_view bytes) {
    if (bytes.empty()) return nullptr;
    // The stream reads straight from these bytes, so they must outlive the reader. It is opened
    // for reading only, which is why the const may be cast away.
    return open(fmemopen(const_cast<char*>(bytes.data()), bytes.size(), "rb"));
}

std::unique_ptr<MediaReader> MediaReader::open(std::FILE* file) {
    av_log_set_level(AV_LOG_FATAL); // damaged content is told by the answer
    auto impl = std::make_unique<Impl>();
    if (!file || !impl->openContainer(file)) return nullptr;
    return std::unique_ptr<MediaReader>(new MediaReader(std::move(impl)));
}

bool MediaReader::readSound(std::vector<int16_t>& samples) {
    Impl& my = *impl_;
    while (true) {
        const bool more = my.decodeNext(my.sound);
        // A frame may yield no samples yet, then the next one is decoded. At the end null is
        // passed, on each call, until the resampler has nothing left.
        if (my.resample(more ? my.sound.frame.get() : nullptr) && my.resampled->nb_samples > 0) {
            const auto* from = reinterpret_cast<const int16_t*>(my.resampled->data[0]);
            // The count is per channel, and both channels lie interleaved in the first plane.
            samples.insert(samples.end(), from, from + my.resampled->nb_samples * 2);
            return true;
        }
        if (!more) return false;
    }
}

bool MediaReader::readPicture(Picture& picture) {
    Impl& my = *impl_;
    if (!my.decodeNext(my.pictures)) return false;
    const AVFrame& frame = *my.pictures.frame;
    if (!my.convert(frame, picture)) return false;

    const AVRational rate = av_guess_frame_rate(my.format.get(), my.format->streams[my.pictures.index], nullptr);
    // 25 pictures a second give 0.04 s; an unknown rate counts as 30 a second.
    picture.duration = rate.num > 0 ? std::clamp(av_q2d(av_inv_q(rate)), 0.001, kLongestStill) : 1.0 / 30;
    picture.time = my.lastTime = my.timeOf(frame, picture.duration);
    return true;
}
