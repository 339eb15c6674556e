using System.Globalization;

namespace Character;

/// <summary>Builds pets for battle. They have no hit area, so nothing can hit them.</summary>
public static class PetTemplate
{
    /// <summary>Builds a pet by its id, or returns null if there is no such pet.</summary>
    public static SceneObject? Build(string id)
    {
        var config = Singleton.Of<LoadResourceService>().LoadCsv<BattleConfigData>();
        if (!int.TryParse(id, CultureInfo.InvariantCulture, out var petId) || config.GetPetAttack(petId) is not { } attack)
        {
            return null;
        }

        var key = $"pet_{id}";
        var visual = new FigureVisual($"pets/{key}") { HasShadow = attack.Height == 0 };
        return new SceneObject(key)
        {
            Components =
            [
                visual,
                new CharacterBridge { CharacterType = CharacterType.Pet, PetId = petId },
                new PetSpineBridge(visual, config.GetCues(key)),
                new PetStatsBridge(),
                new CharacterDamageBridge(),
                new CharacterEffectBridge(),
                new PetBehaviour(attack.Height),
                new CharacterStateController(new IdleState(), new PetRangeAttackState(attack.Bullet)),
            ],
        };
    }
}
