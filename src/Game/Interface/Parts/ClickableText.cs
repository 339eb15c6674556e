using SkiaSharp;

namespace Utils;

/// <summary>A description in which coloured phrases are underlined and can be clicked for an explanation.</summary>
public sealed class ClickableText : Label
{
    private static readonly SKColor UnderlineColor = new(255, 235, 4);

    private readonly List<int> phraseNumbers = [];
    private ClickableTextDescriptionMessage message;
    private Action<int, int>? onClickAction;

    public ClickableText()
    {
        Wraps = true;
        LinkClicked = OnLinkClicked;
    }

    /// <summary>Shows a description. A click on a phrase calls the action with the text's id and the phrase's number.</summary>
    public void InitData(ClickableTextDescriptionMessage newMessage, Action<int, int>? action)
    {
        message = newMessage;
        onClickAction = action;
        var content = message.Content ?? "";
        var numbersByPhrase = message.TextClickableMapping ?? new Dictionary<string, int>();
        var underlinedPhrases = TextDetectCharacterHelper.GetLinkPosition(content, numbersByPhrase.Keys);
        var links = new List<Link>();
        var characters = content.ToCharArray();
        phraseNumbers.Clear();
        foreach (var phrase in TextDetectCharacterHelper.ExtractLinkTagIndices(content))
        {
            // Non-breaking spaces, so that no line ends within a phrase.
            characters.AsSpan(phrase.StartIndex, phrase.Context.Length).Replace(' ', '\u00A0');
            if (numbersByPhrase.TryGetValue(phrase.Context, out var number))
            {
                // Each phrase is underlined once, and can be clicked wherever it is coloured.
                Add(phrase, number, underlinedPhrases.Remove(phrase) ? UnderlineColor : SKColors.Transparent);
            }
        }

        foreach (var phrase in underlinedPhrases)
        {
            Add(phrase, -1, UnderlineColor);
        }

        Text = new string(characters);
        Links = links;

        void Add(LinkTagIndices phrase, int number, SKColor color)
        {
            links.Add(new Link(phrase.StartIndex, phrase.EndIndex - phrase.StartIndex, color));
            phraseNumbers.Add(number);
        }
    }

    private void OnLinkClicked(int link)
    {
        if (phraseNumbers[link] >= 0)
        {
            onClickAction?.Invoke(message.Id, phraseNumbers[link]);
        }
    }
}
