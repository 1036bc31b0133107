using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Parlune.Engine;
using SkiaSharp;
using Svg.Skia;
using Svg.Skia.TypefaceProviders;

namespace Parlune.Content.Build;

/// <summary>
/// A drawing by its expression: "ui/btn.svg+c:green+wide" is the file ui/btn.svg with every $c as "green", and with
/// the values of params/wide.txt. A machine or an activity has a folder Art of its own, and is named in front of what
/// lies there: "112004/wolf.svg".
/// </summary>
static partial class Drawing
{
    /// <summary>How much motion blur stretches a picture.</summary>
    public const float StreakLength = 1.5f;

    static readonly string shared = Path.Combine(Sources.Folder, "Art");
    static readonly Dictionary<string, string> owners = Sources.All
        .Select(file => Path.GetDirectoryName(file)!)
        .Where(folder => Path.GetFileName(folder) == "Art" && folder != shared)
        .Distinct()
        .ToDictionary(folder => Path.GetFileName(Path.GetDirectoryName(folder))!);
    static readonly Lazy<Dictionary<string, string>> kit = new(() =>
        KitPart().Matches(Text(FileOf("kit.svg"))).ToDictionary(part => part.Groups["id"].Value, part => part.Value));
    static readonly ConcurrentDictionary<string, string> texts = [];
    static readonly ConcurrentDictionary<string, (string Key, string Value)[]> parameters = [];

    /// <summary>The drawing as plain SVG, with the shared gradients and all values filled in.</summary>
    public static string Expand(string expression)
    {
        string svg = Fill(expression, Text(FileOf(expression)));
        var parts = new Dictionary<string, string>();
        AddParts(svg, parts);
        return svg.Replace("<!--kit-->", $"<defs>{Fill(expression, string.Concat(parts.Values))}</defs>");
    }

    /// <summary>Size, pivot and borders as the file's first tag states them: the size in the drawing's own units, the pivot in parts of it.</summary>
    public static (Vector2 Size, Vector2 Pivot, Border Border) Measure(string expression) => ContentException.Naming(FileOf(expression), () =>
    {
        string tag = Fill(expression, SvgTag().Match(Text(FileOf(expression))).Value);
        var box = Numbers(tag, "viewBox");
        var size = new Vector2(box[2], box[3]);
        var pivot = Numbers(tag, "data-pivot") is [var x, var y] ? new Vector2(x, y) / size : new Vector2(.5f);
        var border = Numbers(tag, "data-border") is [var left, var top, var right, var bottom] ? new Border(left, top, right, bottom) : default;
        return (size, pivot, border);
    });

    /// <summary>The drawing in so many pixels, cut off at its edges.</summary>
    public static SKBitmap Render(string expression, int width, int height)
    {
        using var svg = new SKSvg();
        svg.Settings.TypefaceProviders?.Insert(0, new CustomTypefaceProvider(Path.Combine(Sources.Fonts, "Roboto-Black.ttf")));
        var picture = ContentException.Naming(FileOf(expression), () => svg.FromSvg(Expand(expression)))
            ?? throw new ContentException($"The drawing '{expression}' shows nothing.");
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Scale(width / picture.CullRect.Width, height / picture.CullRect.Height);
        canvas.Translate(-picture.CullRect.Left, -picture.CullRect.Top);
        canvas.ClipRect(picture.CullRect);
        canvas.DrawPicture(picture);
        return bitmap;
    }

    /// <summary>The drawing with vertical motion blur, in a picture that is taller than the drawing.</summary>
    public static SKBitmap RenderStreak(string expression, int width, int height)
    {
        using var still = Render(expression, width, (int)(height / StreakLength));
        using var image = SKImage.FromBitmap(still);
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(0, height * .09f) };
        canvas.Clear();
        canvas.DrawImage(image, 0, (height - still.Height) / 2f, SKSamplingOptions.Default, paint);
        return bitmap;
    }

    // Only what is used: a new gradient in the kit leaves the drawings without it as they are.
    static void AddParts(string svg, Dictionary<string, string> parts)
    {
        foreach (Match reference in Reference().Matches(svg))
        {
            string id = reference.Groups[1].Value;
            if (kit.Value.TryGetValue(id, out string? part) && parts.TryAdd(id, part))
                AddParts(part, parts);
        }
    }

    static string FileOf(string expression)
    {
        string file = expression.Split('+')[0];
        return file.Split('/', 2) is [var owner, var name] && owners.TryGetValue(owner, out string? folder)
            ? Path.Combine(folder, name)
            : Path.Combine(shared, file);
    }

    /// <summary>Looks with the drawing's owner, then with the one the name begins with ("112004-frame"), then among the shared ones.</summary>
    static string ParameterFile(string name, string expression) =>
        new[] { expression.Split('/')[0], name.Split('-')[0] }
            .Where(owners.ContainsKey)
            .Select(owner => Path.Combine(owners[owner], "params", $"{name}.txt"))
            .FirstOrDefault(File.Exists) ?? Path.Combine(shared, "params", $"{name}.txt");

    static string Fill(string expression, string svg)
    {
        var values = new Dictionary<string, string>();
        foreach (string part in expression.Split('+').Skip(1).Prepend("default"))
        {
            foreach (var (key, value) in Parameters(part, expression))
                values[key] = value;
        }
        // A value may contain further keys.
        for (int depth = 0; depth < 4 && svg.Contains('$'); depth++)
        {
            svg = Variable().Replace(svg, match => values.TryGetValue(match.Groups[1].Value, out string? value)
                ? value
                : throw new ContentException($"The drawing '{expression}' has no value for {match.Value}."));
        }
        return svg;
    }

    static (string, string)[] Parameters(string name, string expression)
    {
        if (name.Split(':', 2) is [var key, var value])
            return [(key, value)];
        return parameters.GetOrAdd(ParameterFile(name, expression), file =>
        [
            .. Text(file).Split('\n')
                .Where(line => line.Contains('=') && line[0] != '#')
                .Select(line => line.Split('=', 2))
                .Select(pair => (pair[0].Trim(), pair[1].Trim())),
        ]);
    }

    static string Text(string file) => texts.GetOrAdd(file, _ =>
        File.Exists(file) ? Comment().Replace(File.ReadAllText(file), "") : throw new ContentException($"There is no drawing '{file}'."));

    static float[] Numbers(string tag, string attribute)
    {
        var value = Regex.Match(tag, $" {attribute}=\"([^\"]*)\"").Groups[1].Value;
        return [.. value.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(number => float.Parse(number, CultureInfo.InvariantCulture))];
    }

    [GeneratedRegex("<!--(?!kit-->).*?-->", RegexOptions.Singleline)]
    private static partial Regex Comment();

    [GeneratedRegex("<svg[^>]*>")]
    private static partial Regex SvgTag();

    [GeneratedRegex("""<(?<tag>linearGradient|radialGradient|filter) id="(?<id>\w+)"[^>]*?(/>|>.*?</\k<tag>>)""", RegexOptions.Singleline)]
    private static partial Regex KitPart();

    [GeneratedRegex(@"#([a-zA-Z]\w*)")]
    private static partial Regex Reference();

    [GeneratedRegex(@"\$([a-z][a-z0-9]*)")]
    private static partial Regex Variable();
}
