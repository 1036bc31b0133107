using SkiaSharp;

namespace Parlune.Content.Audio.Listening;

/// <summary>A tiny type of 3 by 5 dots, so that no font is needed.</summary>
public static class Type
{
    const string Signs = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZbjmsuad#/._";

    // Five rows for each sign; a digit holds the three dots of a row.
    const string Rows =
        "75557262277174771717557117471774757711117575775717" +
        "25755656563444365556746477464434553557557222711152556554444757755" +
        "65555255526564425563656553421672222555575555255775552555522271247" +
        "4465610152007750361600557035731135357575112440000200007";

    public static void Print(SKCanvas canvas, string text, float x, float y, SKColor color)
    {
        using var ink = new SKPaint { Color = color };
        foreach (char letter in text)
        {
            int sign = Signs.IndexOf(Signs.Contains(letter) ? letter : char.ToUpper(letter));
            for (int dot = 0; sign >= 0 && dot < 15; dot++)
            {
                if ((Rows[sign * 5 + dot / 3] - '0' >> 2 - dot % 3 & 1) != 0)
                    canvas.DrawRect(x + dot % 3 * 2, y + dot / 3 * 2, 2, 2, ink);
            }
            x += 8;
        }
    }
}
