using Character;
using SkiaSharp;

namespace Enemy;

/// <summary>Splits a big boss into layers, to draw one arm in front of the hero. Its eyes leave trails.</summary>
/// <param name="visual">The figure of the boss.</param>
public sealed class BigBossLayers(FigureVisual visual) : CharacterPart, IUpdate
{
    private const string Arm = "arm_far";
    private const float EyeTrailDelay = 1;
    private static readonly string[] Eyes = ["eye", "eye2"];
    private static readonly SKColor Glow = new(0xFFFFB648);

    private readonly FigurePartVisual front = new(visual.Figure, Arm) { Layer = WorldLayer.Front, On = false };
    private readonly SceneObject[] eyeTrails =
    [
        .. Eyes.Select(static eye => new SceneObject(eye)
        {
            Active = false,
            Components = [new Trail(0.24f, 0.12f) { Tint = new Tint(Glow), Layer = WorldLayer.Front }],
        }),
    ];

    public void Update()
    {
        foreach (var eye in eyeTrails)
        {
            if (eye.Active)
            {
                eye.WorldPosition = visual.SlotPosition(eye.Name);
            }
        }
    }

    protected override void Created()
    {
        Object.Add(front);
        foreach (var eye in eyeTrails)
        {
            Object.Add(eye);
        }

        CharacterBridge.CharacterStateController.OnAfterStateChange += (_, state) => Show(state.CharacterStateType);
    }

    protected override void Enabled()
    {
        Show(CharacterStateType.Spawn);
        After(EyeTrailDelay, () => ShowEyeTrails(true));
    }

    private void Show(CharacterStateType state)
    {
        front.On = CharacterBridge.IsBigBoss && state is not (CharacterStateType.Spawn or CharacterStateType.Die);
        if (!front.On)
        {
            ShowEyeTrails(false);
        }
    }

    private void ShowEyeTrails(bool isVisible)
    {
        foreach (var eye in eyeTrails)
        {
            eye.Active = isVisible && Game.Options.Draws;
        }
    }
}
