/*
 * Fills and empties a Sheet in random order and checks after each step that the listed pictures
 * are intact. Draw makes a bitmap of one colour and has the sheet write it, and the pixels end up
 * in the array of a MemoryTexture. Check then compares that array with the colour and the Room of
 * a patch.
 */
using System.Runtime.InteropServices;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public class SheetTests
{
    [Fact]
    public void Pictures_are_whole_and_have_clear_pixels_around_them_however_many_came_and_went()
    {
        var random = new Random(1);
        var texture = new MemoryTexture();
        using var sheet = new Sheet(texture);
        for (var i = 1; i < 3000; i++)
        {
            // Two of three steps try to write a picture. If the sheet finds no room, Draw returns
            // null and the step drops a patch instead, so a full sheet keeps changing.
            if (random.Next(3) > 0 && Draw(random.Next(3, 90), random.Next(3, 90), (uint)i) is { } patch)
            {
                sheet.Patches.Add(patch);
            }
            else if (sheet.Patches.Count > 0)
            {
                // The test adds patches to the list itself but relies on Drop to take them out. A
                // patch that stayed listed would fail the check once its place was overwritten.
                sheet.Drop(sheet.Patches[random.Next(sheet.Patches.Count)]);
            }

            Assert.All(sheet.Patches, texture.Check);
        }

        Assert.True(sheet.Patches.Count > 10);

        Picture? Draw(int width, int height, uint color)
        {
            using var pixels = new SKBitmap(width, height);
            MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan()).Fill(color);
            return sheet.Write(pixels) is { } room ? new Picture(color) { Sheet = sheet, Room = room } : null;
        }
    }

    private sealed class Picture(uint color) : Patch
    {
        public uint Color => color;
    }

    private sealed class MemoryTexture : ITexture
    {
        private const int Side = 256;

        // What a graphics card has there before anything is written is anything.
        private readonly uint[] pixels = [.. Enumerable.Repeat(uint.MaxValue, Side * Side)];

        public SKImage Image { get; } = SKImage.Create(new SKImageInfo(Side, Side));

        public void Write(SKRectI place, ReadOnlySpan<uint> written)
        {
            for (var y = 0; y < place.Height; y++)
            {
                written.Slice(y * place.Width, place.Width).CopyTo(pixels.AsSpan(((place.Top + y) * Side) + place.Left, place.Width));
            }
        }

        public void Check(Patch patch)
        {
            var room = patch.Room;
            for (var y = room.Top - 1; y <= room.Bottom; y++)
            {
                // A room with Left 10 and Width 5 reads the pixels 9 to 15, so the row includes
                // one margin pixel at each end.
                var row = pixels.AsSpan((y * Side) + room.Left - 1, room.Width + 2);
                var isInside = y >= room.Top && y < room.Bottom;
                Assert.Equal((0u, 0u), (row[0], row[^1]));
                Assert.False(row[1..^1].ContainsAnyExcept(isInside ? ((Picture)patch).Color : 0));
            }
        }

        public void Dispose() => Image.Dispose();
    }
}
