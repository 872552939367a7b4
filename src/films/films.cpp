/*
 * Decodes the first suitable video track of a file into RGBA pictures with FFmpeg. The constructor
 * opens file and decoder and prepares a buffer in the decoder's size. Next then asks the decoder
 * for a picture, feeds it packets as long as it wants more, and converts what comes out. Failures
 * of the library become exceptions through Check, and the owning pointers free what was made until
 * then.
 */
#include "engine/video/film.h"

#include <cstring>
#include <memory>
#include <stdexcept>
#include <type_traits>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswscale/swscale.h>
}

namespace {

// Lets a unique_ptr free things with a C function. Some of these take the address of the pointer,
// as av_frame_free does, others the pointer itself, as sws_freeContext does; which one applies is
// decided when compiling.
template <auto Free>
struct FreeBy {
    template <class T>
    void operator()(T* thing) const {
        if constexpr (std::is_invocable_v<decltype(Free), T**>)
            Free(&thing);
        else
            Free(thing);
    }
};

// The first video track of an open file.
class Track final : public Film {
public:
    explicit Track(const char* file) {
        AVFormatContext* format = nullptr;
        Check(avformat_open_input(&format, file, nullptr, nullptr));
        // Owned only from here on: when opening fails, the library has freed the context itself.
        _format.reset(format);
        Check(avformat_find_stream_info(format, nullptr));
        const AVCodec* codec = nullptr;
        _index = Check(av_find_best_stream(format, AVMEDIA_TYPE_VIDEO, -1, -1, &codec, 0));
        _codec.reset(avcodec_alloc_context3(codec));
        Check(avcodec_parameters_to_context(_codec.get(), Stream().codecpar));
        _codec->thread_count = 2;
        Check(avcodec_open2(_codec.get(), codec, nullptr));
        if (_codec->width <= 0 || _codec->height <= 0) throw std::runtime_error("it has no size");
        // Format and size have to be set before the buffer is asked for, since they determine how
        // large it gets.
        _converted->format = AV_PIX_FMT_RGBA;
        _converted->width = _codec->width;
        _converted->height = _codec->height;
        Check(av_frame_get_buffer(_converted.get(), 0));
    }

    VideoInfo Info() const override {
        // The library counts the duration in millionths of a second: 2500000 becomes 2.5.
        return {_converted->width, _converted->height, static_cast<float>(_format->duration) / AV_TIME_BASE};
    }

    bool Next(VideoFrame& frame) override {
        while (true) {
            // One packet may yield no picture or several, so the decoder is asked first and fed
            // only when it says EAGAIN.
            const int result = avcodec_receive_frame(_codec.get(), _picture.get());
            if (result == AVERROR_EOF) return false;
            if (result != AVERROR(EAGAIN)) {
                Check(result);
                Convert(frame);
                return true;
            }
            Feed();
        }
    }

private:
    // Passes results from 0 up through, so that a call which returns an index can be wrapped as
    // well.
    static int Check(int result) {
        if (result >= 0) return result;
        char text[AV_ERROR_MAX_STRING_SIZE];
        av_strerror(result, text, sizeof(text));
        throw std::runtime_error(text);
    }

    AVStream& Stream() const { return *_format->streams[_index]; }

    void Feed() {
        const int result = av_read_frame(_format.get(), _packet.get());
        if (result == AVERROR_EOF) {
            // An empty packet tells the decoder that no more will come. It then gives out the
            // pictures it still holds, and after them the end that Next looks for.
            Check(avcodec_send_packet(_codec.get(), nullptr));
            return;
        }
        Check(result);
        if (_packet->stream_index == _index) Check(avcodec_send_packet(_codec.get(), _packet.get()));
        // Each packet that was read holds a reference to its data, also one of another track, and
        // has to give it back before the next.
        av_packet_unref(_packet.get());
    }

    // Many pixels are converted at once, also beyond the end of a row: so not straight into the frame.
    void Convert(VideoFrame& frame) {
        const int width = _converted->width, height = _converted->height;
        // The library either returns the old scaler or frees it and makes another, so ownership is
        // released to it first. A picture whose size or format changes midway is thus still scaled
        // to the size that Info told.
        _scaler.reset(sws_getCachedContext(_scaler.release(), _picture->width, _picture->height,
                                           static_cast<AVPixelFormat>(_picture->format), width, height, AV_PIX_FMT_RGBA,
                                           SWS_BILINEAR, nullptr, nullptr, nullptr));
        if (!_scaler) throw std::runtime_error("its colours are in an unknown form");
        sws_scale(_scaler.get(), _picture->data, _picture->linesize, 0, _picture->height, _converted->data,
                  _converted->linesize);
        frame.pixels.resize(static_cast<std::size_t>(width) * static_cast<std::size_t>(height));
        // Rows are copied one by one, because those of the buffer may be padded: at a width of 100
        // a row has 400 bytes of pixels, but the next may begin later than that.
        for (std::ptrdiff_t row = 0; row < height; ++row)
            std::memcpy(frame.pixels.data() + row * width, _converted->data[0] + row * _converted->linesize[0],
                        static_cast<std::size_t>(width) * sizeof(std::uint32_t));

        const double tick = av_q2d(Stream().time_base);
        const double rate = av_q2d(Stream().avg_frame_rate);
        // Stamps count from the track's own start: with a tick of 0.001, a start of 500 and a
        // stamp of 1500, the frame begins at 1 second.
        const auto start = Stream().start_time == AV_NOPTS_VALUE ? 0 : Stream().start_time;
        const auto stamp = _picture->best_effort_timestamp;
        // A picture without a stamp follows directly on the one before.
        frame.begin = stamp == AV_NOPTS_VALUE ? _lastEnd : static_cast<double>(stamp - start) * tick;
        // At a rate of 50 a frame lasts 0.02 seconds; without a known rate it gets 0.04.
        frame.end = _lastEnd = frame.begin + (rate > 0 ? 1 / rate : 0.04);
    }

    std::unique_ptr<AVFormatContext, FreeBy<avformat_close_input>> _format;
    std::unique_ptr<AVCodecContext, FreeBy<avcodec_free_context>> _codec;
    std::unique_ptr<AVFrame, FreeBy<av_frame_free>> _picture{av_frame_alloc()}, _converted{av_frame_alloc()};
    std::unique_ptr<AVPacket, FreeBy<av_packet_free>> _packet{av_packet_alloc()};
    std::unique_ptr<SwsContext, FreeBy<sws_freeContext>> _scaler;
    int _index = 0;
    double _lastEnd = 0;
};

}  // namespace

// C linkage keeps the name as it is written, so that it can be looked up in the module. The caller
// owns the film, and what the constructor throws passes on to it.
extern "C" Film* OpenFilm(const char* file) {
    av_log_set_level(AV_LOG_QUIET);
    return new Track(file);
}
