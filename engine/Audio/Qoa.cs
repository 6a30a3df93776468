/*
 * Decodes stereo sound one frame at a time, without needing the frames before it. ReadFrame finds
 * the frame, reads a stored Predictor for each channel and hands the slices to ReadSlice, left and
 * right in turn. ReadSlice adds an offset from the table to each prediction and lets the predictor
 * learn from the result. The predictors carry on from slice to slice, so within a frame the order
 * must be kept.
 */
using System.Buffers.Binary;

namespace Festival.Engine;

/// <summary>The open "Quite OK Audio" format: a fifth of the size of plain samples, and cheap to read from any place.</summary>
public static class Qoa
{
    public const int Channels = 2;
    public const int SliceSamples = 20;
    public const int FrameSamples = 256 * SliceSamples;
    public const int HeaderBytes = 8;
    /// <summary>
    /// Frame header, 16 bytes of predictor per channel, then 256 slices of 8 bytes per channel:
    /// 4136 bytes for 5120 pairs.
    /// </summary>
    public const int FrameBytes = 8 + Channels * 16 + 256 * Channels * 8;

    /// <summary>
    /// Must stand above Offsets, as Scales must: static fields are filled in the order of the text.
    /// </summary>
    private static readonly double[] Steps = [0.75, -0.75, 2.5, -2.5, 4.5, -4.5, 7, -7];

    public static readonly int[] Scales = [.. Enumerable.Range(1, 16).Select(static scale => (int)Math.Round(Math.Pow(scale, 2.75)))];

    /// <summary>How far a sample lies from what was foretold: eight steps for each of the sixteen scales.</summary>
    public static readonly int[] Offsets = [.. Scales.SelectMany(static scale => Steps.Select(step => (int)Math.Round(step * scale, MidpointRounding.AwayFromZero)))];

    /// <summary>Unpacks one frame into pairs of left and right.</summary>
    /// <returns>How many pairs the frame holds.</returns>
    public static int ReadFrame(ReadOnlySpan<byte> file, int frame, Span<short> pairs)
    {
        // Counts on full frames before this one: frame 2 starts at 8 + 2 * 4136 = 8280.
        var data = file[(HeaderBytes + frame * FrameBytes)..];
        int count = BinaryPrimitives.ReadUInt16BigEndian(data[4..]);
        Span<Predictor> predictors = [Predictor.Read(data[8..]), Predictor.Read(data[24..])];
        data = data[40..];
        for (int start = 0; start < count; start += SliceSamples)
        {
            int length = Math.Min(SliceSamples, count - start);
            for (int channel = 0; channel < Channels; channel++, data = data[8..])
                ReadSlice(BinaryPrimitives.ReadUInt64BigEndian(data), ref predictors[channel], pairs.Slice(start * Channels + channel), length);
        }
        return count;
    }

    private static void ReadSlice(ulong bits, ref Predictor predictor, Span<short> samples, int length)
    {
        // The top 4 bits choose a row of eight offsets. The other 60 are twenty codes of 3 bits,
        // and the shift in the loop brings each in turn to bits 57 to 59.
        var offsets = Offsets.AsSpan((int)(bits >> 60) * 8, 8);
        for (int i = 0; i < length; i++, bits <<= 3)
        {
            int offset = offsets[(int)(bits >> 57) & 7];
            int sample = Math.Clamp(predictor.Next + offset, short.MinValue, short.MaxValue);
            predictor.Learn(sample, offset);
            samples[i * Channels] = (short)sample;
        }
    }

    /// <summary>Foretells the next sample from the last four, and learns from its mistakes.</summary>
    public struct Predictor
    {
        private int _sample0, _sample1, _sample2, _sample3, _weight0, _weight1, _weight2, _weight3;

        /// <summary>
        /// Weights count in 1/8192, so these are -1 and 2 and continue a straight line: after 100
        /// and 110 comes 120.
        /// </summary>
        public static Predictor Initial => new() { _weight2 = -(1 << 13), _weight3 = 1 << 14 };

        public readonly int Next => (_sample0 * _weight0 + _sample1 * _weight1 + _sample2 * _weight2 + _sample3 * _weight3) >> 13;

        public void Learn(int sample, int offset)
        {
            // An offset of 35 moves each weight by 2, up where the old sample has the offset's
            // sign. The samples may shift only after that.
            int change = offset >> 4;
            _weight0 += _sample0 < 0 ? -change : change;
            _weight1 += _sample1 < 0 ? -change : change;
            _weight2 += _sample2 < 0 ? -change : change;
            _weight3 += _sample3 < 0 ? -change : change;
            (_sample0, _sample1, _sample2, _sample3) = (_sample1, _sample2, _sample3, sample);
        }

        internal static Predictor Read(ReadOnlySpan<byte> data)
        {
            int Value(ReadOnlySpan<byte> from, int index) => BinaryPrimitives.ReadInt16BigEndian(from[(index * 2)..]);
            return new Predictor
            {
                _sample0 = Value(data, 0),
                _sample1 = Value(data, 1),
                _sample2 = Value(data, 2),
                _sample3 = Value(data, 3),
                _weight0 = Value(data, 4),
                _weight1 = Value(data, 5),
                _weight2 = Value(data, 6),
                _weight3 = Value(data, 7),
            };
        }

        public readonly void Write(Span<byte> data)
        {
            ReadOnlySpan<int> values = [_sample0, _sample1, _sample2, _sample3, _weight0, _weight1, _weight2, _weight3];
            for (int i = 0; i < values.Length; i++)
                BinaryPrimitives.WriteInt16BigEndian(data[(i * 2)..], (short)values[i]);
        }
    }
}
