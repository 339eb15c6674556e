using Effect;

namespace Ring;

/// <summary>A list of effects below a heading.</summary>
public sealed class RingEffectList : Column
{
    /// <param name="title">The key of the heading.</param>
    /// <param name="effects">The effects, from top to bottom.</param>
    /// <param name="emptyText">The key of the text that is shown if there are none.</param>
    /// <param name="getName">Returns another name for an effect, or null for its usual one.</param>
    public RingEffectList(
        string title, IEnumerable<EffectData> effects, string emptyText = "",
        Func<EffectData, string?>? getName = null)
    {
        Gap = 8;
        Add(new Label(Text(title), TextStyle.Strong with { Size = 30, Color = Palette.Gold }));
        foreach (var effect in effects)
        {
            var row = Add(new EffectRow { Height = 84 });
            if (getName?.Invoke(effect) is { } name)
            {
                row.SetData(effect, name, effect.GetSignedValue());
            }
            else
            {
                row.SetData(effect);
            }
        }

        if (Nodes.Count == 1 && emptyText.Length > 0)
        {
            Add(new Label(Text(emptyText), TextStyle.Secondary) { Wraps = true });
        }
    }
}
