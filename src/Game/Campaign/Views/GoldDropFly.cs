namespace UI;

/// <summary>A coin that jumps out of a dead enemy and flies to the gold counter.</summary>
public sealed class GoldDropFly : Picture
{
    private const float FlyTime = 0.7f;
    private const float HopHeight = 150;
    private const float SpinSpeed = 9;
    private const float Diameter = 68;
    private const float ArcHeight = 120;

    private Vector2 start;
    private Vector2 groundPosition;
    private Vector2 goal;
    private float groundTime;
    private float age;

    public GoldDropFly()
        : base("icon_menu/coin_flying")
    {
        Size = Diameter;
        Floats = true;
        Anchor = Anchor.TopLeft;
        Visible = false;
    }

    /// <summary>The gold that the counter adds when the coin arrives.</summary>
    public BigNumber GoldAmount { get; private set; }

    /// <summary>Whether this is the last coin of its enemy, which is the only one with a sound.</summary>
    public bool PlaysSound { get; set; }

    /// <param name="goldEarn">The gold that the coin stands for.</param>
    /// <param name="from">The position at which it starts.</param>
    /// <param name="firstTarget">The position on the ground where it lands first.</param>
    /// <param name="targetPosition">The position of the gold counter.</param>
    /// <param name="firstTime">The seconds until it lands there.</param>
    public void InitData(BigNumber goldEarn, Vector2 from, Vector2 firstTarget, Vector2 targetPosition, float firstTime)
    {
        GoldAmount = goldEarn;
        (start, groundPosition, goal) = (from, firstTarget, targetPosition);
        groundTime = firstTime;
        age = 0;
        Visible = true;
        MoveTo(from);
    }

    /// <summary>Advances the flight of the coin. Returns false once the coin has arrived.</summary>
    public bool TryAdvance(float seconds)
    {
        age += seconds;
        if (age < groundTime)
        {
            var fallProgress = age / groundTime;
            MoveTo(Vector2.Lerp(start, groundPosition, fallProgress) - new Vector2(0, HopHeight * 4 * fallProgress * (1 - fallProgress)));
            ShowRotation(1);
            return true;
        }

        var progress = Math.Min((age - groundTime) / FlyTime, 1);
        var easedProgress = Ease.In.At(progress);
        var arcDirection = Vector2.Normalize(new Vector2(goal.Y - groundPosition.Y, groundPosition.X - goal.X) + new Vector2(0.01f, 0));
        MoveTo(Vector2.Lerp(groundPosition, goal, easedProgress) + (arcDirection * (ArcHeight * 4 * easedProgress * (1 - easedProgress))));
        ShowRotation(1 - (0.25f * easedProgress));
        return progress < 1;
    }

    // Changes the width, so that the coin seems to spin.
    private void ShowRotation(float size) =>
        Scale = new Vector2(size * Math.Max(0.2f, MathF.Abs(MathF.Cos(age * SpinSpeed))), size);

    private void MoveTo(Vector2 center) => Position = center - new Vector2(Width / 2);
}
