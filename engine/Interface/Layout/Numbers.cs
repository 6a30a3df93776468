using System.Globalization;

namespace Festival.Engine;

/// <summary>Reads the number lists of templates: parted by spaces, always with a decimal point.</summary>
public static class Numbers
{
    public static float[] Parse(string text)
    {
        string[] parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (int i = 0; i < parts.Length; i++)
            numbers[i] = float.Parse(parts[i], CultureInfo.InvariantCulture);
        return numbers;
    }
}
