using Character;

namespace Skill;

/// <summary>Summons three acorns with bows in front of the hero.</summary>
public sealed class Skill118 : SkillBase
{
    private const float DistanceAhead = 2;
    private const float AttackRange = 10;
    private const float AppearTime = 0.25f;

    // In front of the fighters, but low enough not to cover their faces.
    private const float Depth = 2;
    private const float AcornSize = 0.65f;

    // Seconds between the first shots of the acorns, so that they don't shoot at the same time.
    private const float ShotDelay = 0.12f;
    private static readonly Vector2 BowOffset = new(0.35f, -0.35f);
    private static readonly Vector2 OffsetFromHero = new(DistanceAhead, 0);
    private readonly Shooter[] shooters;
    private readonly Action spawnShooters;
    private EffectVisualHandle woodenLog;

    public Skill118()
        : base(118)
    {
        shooters =
        [
            new(this, new Vector2(-0.7f, -0.4f)), new(this, new Vector2(0, -0.5f)), new(this, new Vector2(0.7f, -0.4f)),
        ];
        spawnShooters = SpawnShooters;
    }

    private CharacterBridge? NearbyEnemy => Owner.CharacterBehaviour.Enemy is { } enemy &&
        Vector2.Distance(enemy.Object.Position, Owner.Object.Position) <= AttackRange ? enemy : null;

    public override void EnterStatus()
    {
        StandBeside(OffsetFromHero);
        Object.Depth = Depth;
        woodenLog = ShowLoopingEffect("skills/skill_118_summons", size: AcornSize);
        After(AppearTime, spawnShooters);
        base.EnterStatus();
    }

    protected override bool IsReady() => NearbyEnemy is not null;

    protected override void UpdateStatus(float dt)
    {
        FollowBeside(OffsetFromHero, dt);
        foreach (var shooter in shooters)
        {
            shooter.Update(dt);
        }
    }

    protected override void OnExit()
    {
        woodenLog.Finish();
        foreach (var shooter in shooters)
        {
            shooter.Leave();
        }
    }

    private void SpawnShooters()
    {
        for (var i = 0; i < shooters.Length; i++)
        {
            shooters[i].SpawnAcorn(i * ShotDelay);
        }
    }

    private sealed class Shooter(Skill118 skill, Vector2 offset)
    {
        private Summon? acorn;
        private float timer;

        public void SpawnAcorn(float delay)
        {
            acorn = skill.SpawnSummon("summon_skill_118_shooter", offset, AcornSize);
            acorn.AttackHit = Shoot;
            timer = delay;
        }

        public void Update(float dt)
        {
            timer -= dt;
            if (acorn is not null && timer <= 0)
            {
                timer = 1 / skill.SkillData.SkillInterval;
                if (skill.NearbyEnemy is not null)
                {
                    acorn.Attack();
                }
            }
        }

        public void Leave()
        {
            acorn?.Leave();
            acorn = null;
        }

        private void Shoot()
        {
            if (skill.NearbyEnemy is { } enemy)
            {
                skill.ShootAt(enemy, "bullet_skill_118", offset + BowOffset);
            }
        }
    }
}
