using Character;
using Character.Message;
using Gameplay;
using Gameplay.Mode.Message;
using Pool;

namespace Skill;

/// <summary>An explosion. It deals one hit to each enemy in its area, and lasts only a moment.</summary>
public sealed class ExplosionObject(BlastCsv kind) : Component
{
    private const float AreaDuration = 0.1f;
    private Collider area = null!;
    private DamageTransfer hit;
    private bool hasShakenCamera;

    /// <summary>Shows the explosion, and lets it hit after the delay of its kind.</summary>
    public void SetDamageTransfer(DamageTransfer damageTransfer)
    {
        hit = damageTransfer;
        GamePlayHelper.ShowEffect(kind.Drawing, Object.Position, Object.Depth, kind.Size);
        if (kind.Delay > 0)
        {
            After(kind.Delay, Explode);
        }
        else
        {
            Explode();
        }
    }

    protected override void Created()
    {
        area = Object.Get<Collider>()!;
        Object.Get<DamageDetector>()!.OnEnterActionEvent += OnEnterAction;
        WorldMessenger.Sub<SkillRemoveAllActiveObjectMessage>(DeSpawn).AddTo(this);
        WorldMessenger.Sub<DeSpawnAllCharacter>(DeSpawn).AddTo(this);
    }

    protected override void Disabled()
    {
        area.IsOn = hasShakenCamera = false;
        hit = default;
    }

    private void Explode()
    {
        area.IsOn = true;
        GamePlayHelper.PlaySound(kind.Sound);
        GamePlayHelper.LeaveStain(kind.Stain, Object.Position.X, Object.Depth);
        After(AreaDuration, DeSpawn);
    }

    private void OnEnterAction(CharacterBridge target)
    {
        if (target.CharacterDamageBridge.TakeDamage(hit) && !hasShakenCamera)
        {
            hasShakenCamera = true;
            GameplayCamera.Shake(kind.Shake);
        }
    }

    private void DeSpawn() => SingleBehaviour.Of<PoolService>().DeSpawn(Object);
}
