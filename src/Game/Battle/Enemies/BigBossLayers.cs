/*
 * Lays a separate arm and two eye trails over the figure of a boss. Created attaches them and
 * listens for state changes, which switch the arm on or off; Enabled resets them and starts the
 * trails after a delay. Update then moves the active trails along with the eyes.
 */
using Character;
using SkiaSharp;

namespace Enemy;

/// <summary>Splits a big boss into layers, to draw one arm in front of the hero. Its eyes leave trails.</summary>
/// <param name="visual">The figure of the boss.</param>
public sealed class BigBossLayers(FigureVisual visual) : CharacterPart, IUpdate
{
    private const string ArmPart = "arm_far";
    private const float EyeTrailDelay = 1;
    /// <summary>
    /// Each name serves as both the scene object's name and the slot that Update looks up.
    /// </summary>
    private static readonly string[] EyeSlots = ["eye", "eye2"];
    private static readonly SKColor EyeTrailColor = new(0xFFFFB648);

    private readonly FigurePartVisual frontArm = new(visual.Figure, ArmPart) { Layer = WorldLayer.Front, IsOn = false };
    private readonly SceneObject[] eyeTrails =
    [
        .. EyeSlots.Select(static eye => new SceneObject(eye)
        {
            Active = false,
            Components = [new Trail(0.24f, 0.12f) { Tint = new Tint(EyeTrailColor), Layer = WorldLayer.Front }],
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
        Object.Add(frontArm);
        foreach (var eye in eyeTrails)
        {
            Object.Add(eye);
        }

        CharacterBridge.CharacterStateController.OnAfterStateChange += (_, state) => UpdateLayers(state.CharacterStateType);
    }

    protected override void Enabled()
    {
        // Spawn turns the arm off for every character, and the trails with it, so nothing stays
        // visible from an earlier use.
        UpdateLayers(CharacterStateType.Spawn);
        After(EyeTrailDelay, () => ShowEyeTrails(true));
    }

    private void UpdateLayers(CharacterStateType state)
    {
        // The arm is in front only between the entrance and death.
        frontArm.IsOn = CharacterBridge.IsBigBoss && state is not (CharacterStateType.Spawn or CharacterStateType.Die);
        if (!frontArm.IsOn)
        {
            ShowEyeTrails(false);
        }
    }

    private void ShowEyeTrails(bool isVisible)
    {
        foreach (var eye in eyeTrails)
        {
            // Without drawing, the trails stay inactive, and Update skips them.
            eye.Active = isVisible && Game.Options.Draws;
        }
    }
}
