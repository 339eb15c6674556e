/*
 * Adds the pet feature to the shared player classes through their partial parts: its service, its
 * save entry, its resource kind and its effect source.
 */
using Effect;
using Pet;
using Resource;

namespace PlayerData;

public static partial class PlayerService
{
    public static PetService PetService => Get<PetService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerPetCollection> PetCollection { get; } = new("player_pets");
}

public sealed partial class ResourceKinds
{
    public ResourceKind Pet { get; } = Owned(ResourceType.pet);
}

public sealed partial class EffectSources
{
    public EffectSource Pets { get; } = Owned(EffectRound.pets, ResourceType.pet);
}
