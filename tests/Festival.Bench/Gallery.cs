/*
 * Sorts its arguments by what they look like, not by their place, then opens, saves and proofreads
 * one page after another in the same window.
 */
using Festival.Engine;
using Festival.Testing;

namespace Festival.Bench;

/// <summary>gallery [LANGUAGE] [WIDTHxHEIGHT] [PAGES]: opens pages in a window, one after the other, and writes a picture of each.</summary>
internal static class Gallery
{
    public static void Run(string[] arguments)
    {
        string folder = Path.GetFullPath("artifacts/gallery");
        Directory.CreateDirectory(folder);
        string language = arguments.FirstOrDefault(argument => Directory.Exists(Path.Combine("content", "Texts", argument))) ?? "en";
        // Whatever begins with a digit is the size: "1080x2340" becomes 1080 and 2340.
        int[] size = [.. (arguments.FirstOrDefault(argument => char.IsDigit(argument[0])) ?? "1080x2340").Split('x').Select(int.Parse)];
        using var window = new RaylibBackend("Gallery", size[0], size[1]);
        using var gallery = new PageGallery(window, language);
        // Words that aren't known pages are passed over; if none is left, all pages are shown. Of
        // "A+B", B is the page and names the picture, and A goes to Open as well.
        string[] pages = [.. arguments.Where(argument => gallery.Knows(argument.Split('+')[^1]))];
        foreach (string page in pages.Length > 0 ? pages : gallery.Pages)
        {
            string[] names = page.Split('+');
            gallery.Open(names[^1], names.Length > 1 ? names[0] : null);
            gallery.Save(Path.Combine(folder, $"{names[^1]}.png"));
            foreach (string fault in gallery.Proofread())
                Console.WriteLine($"{names[^1]}: {fault}");
        }
        Console.WriteLine($"The pictures are in {folder}.");
    }
}
