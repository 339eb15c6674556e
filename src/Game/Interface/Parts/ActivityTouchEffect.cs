[assembly: ActivityView<ActivityTouchEffect>(ActivityType.activity_touch_effect)]

namespace UI;

/// <summary>Shows an effect where the mouse or the first finger presses. It takes no input.</summary>
public sealed class ActivityTouchEffect : Activity, IUpdate
{
    private readonly List<TouchEffect> allEffects = [];
    private readonly Box layer = new();

    public override IReadOnlyList<Sample> Samples =>
    [
        new("touch") { Prepare = static () => Game.Input.Down(new Vector2(540, 700)), Seconds = 0.15 },
    ];

    public void Update()
    {
        foreach (var input in Game.Input.Events)
        {
            if (input is { Kind: InputKind.Down, Pointer: <= 1 })
            {
                Show(input.Position);
            }
        }
    }

    protected override Node Build() => layer;

    private void Show(Vector2 position)
    {
        var effect = allEffects.Find(static effect => !effect.Active);
        if (effect is null)
        {
            allEffects.Add(effect = layer.Add(new TouchEffect()));
        }

        effect.Show(layer.FromCanvas(position));
    }
}
