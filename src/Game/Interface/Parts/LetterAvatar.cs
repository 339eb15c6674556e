using System.Globalization;

namespace UI;

/// <summary>A round badge with the first letter of a name, in place of a picture.</summary>
public sealed class LetterAvatar : Box
{
    private const float Diameter = 76;
    private static readonly string[] Colors = ["sky", "leaf", "ember", "rose", "royal", "teal"];

    /// <param name="name">The name.</param>
    /// <param name="index">Its index in the list. Neighbours in the list get different colours.</param>
    public LetterAvatar(string name, int index)
    {
        Size = Diameter;
        Anchor = Anchor.Middle;
        CornerRadius = Diameter / 2;
        Fill = Palette.Ink;
        Children =
        [
            new Node
            {
                Size = Diameter - 10,
                CornerRadius = (Diameter / 2) - 5,
                Fill = Ramps.Find(Colors[index % Colors.Length])!.Value.Shade,
                Anchor = Anchor.Middle,
            },
            new Label(StringInfo.GetNextTextElement(name).ToUpper(CultureInfo.CurrentCulture), TextStyle.Button)
            {
                Align = TextAlign.Center,
            },
        ];
    }
}
