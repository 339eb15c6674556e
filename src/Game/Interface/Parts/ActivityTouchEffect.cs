[assembly: ActivityView<ActivityTouchEffect>(ActivityType.activity_touch_effect)]

namespace UI;

/// <summary>Shows an effect above everything where the mouse or the first finger touches. Touches go through.</summary>
public sealed class ActivityTouchEffect : Activity, IUpdate
{
    private readonly List<TouchEffect> allEffects = [];
    private readonly Box place = new();

    public override IReadOnlyList<Sample> Samples =>
    [
        new("touch") { Prepare = static () => Game.Input.Down(new Vector2(540, 700)), Seconds = 0.15 },
    ];

    public void Update()
    {
        foreach (var happened in Game.Input.Events)
        {
            if (happened is { Kind: InputKind.Down, Pointer: <= 1 })
            {
                Show(happened.Position);
            }
        }
    }

    protected override Node Build() => place;

    private void Show(Vector2 at)
    {
        var effect = allEffects.Find(static free => !free.Active);
        if (effect is null)
        {
            allEffects.Add(effect = place.Add(new TouchEffect()));
        }

        effect.Show(place.FromCanvas(at));
    }
}
