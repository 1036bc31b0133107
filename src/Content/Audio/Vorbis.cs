/*
 * Encodes a sound as an Ogg Vorbis file in memory. Header packets go first, then blocks of
 * samples; after each block Encode moves ready packets from the encoder to the stream, and Flush
 * moves ready pages from there to the file. The end must be written before the last Encode, which
 * drains the rest.
 */
using OggVorbisEncoder;

namespace Parlune.Content.Audio;

public static class Vorbis
{
    public static byte[] ToVorbis(this Sound sound)
    {
        const float quality = .4f;
        var file = new MemoryStream();
        var info = VorbisInfo.InitVariableBitRate(2, Sound.Rate, quality);
        var stream = new OggStream(1);
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        // Forced, so that the audio starts on a fresh page after the headers, as Ogg Vorbis
        // demands.
        Flush(force: true);

        // The encoder swallows its first 1024 samples. It gets the end of the sound for them, so that a loop keeps its exact length and its seam.
        const int lead = 1024;
        var state = ProcessingState.Create(info);
        state.WriteData([Before(sound.Left), Before(sound.Right)], lead);
        for (int i = 0; i < sound.Length; i += lead)
        {
            state.WriteData([sound.Left, sound.Right], Math.Min(lead, sound.Length - i), i);
            Encode();
        }
        state.WriteEndOfStream();
        Encode();
        Flush(force: true);
        return file.ToArray();

        // A sound shorter than the lead is gone round several times: with 10 samples, 1024 % 10 is
        // 4, so this starts at index 6 and ends at 9, just before the loop's start.
        float[] Before(float[] side) => [.. Enumerable.Range(0, lead).Select(i => side[(i - lead % side.Length + side.Length) % side.Length])];

        void Encode()
        {
            while (!stream.Finished && state.PacketOut(out var packet))
            {
                stream.PacketIn(packet);
                Flush(force: false);
            }
        }

        void Flush(bool force)
        {
            while (stream.PageOut(out var page, force))
            {
                file.Write(page.Header);
                file.Write(page.Body);
            }
        }
    }
}
