using Character;
using Skill;

namespace Game.Tests.Battle;

public sealed class SkillTablesTests : IDisposable
{
    private readonly Arena arena = new();

    public void Dispose() => arena.Dispose();

    [Fact]
    public void Projectiles_and_explosions_have_their_pictures_and_sounds()
    {
        var content = arena.Game.Content;
        foreach (var bullet in content.ReadTable("bullets").Read(BulletCsv.Read))
        {
            Assert.All([.. bullet.Drawings, bullet.Impact], AssertPictureExists);
            AssertSoundExists(bullet.Sound);
            Assert.True(bullet.Blast.Length == 0 || arena.Game.Templates.Make(bullet.Blast) is not null, bullet.Blast);
        }

        Assert.All(content.ReadTable("blasts").Read(BlastCsv.Read), blast =>
        {
            AssertPictureExists(blast.Drawing);
            AssertSoundExists(blast.Sound);
        });
    }

    [Fact]
    public void Every_pet_has_an_attack_and_its_assets()
    {
        var attacks = arena.Game.Content.ReadTable("pet_attacks").Read(PetAttackCsv.Read);
        Assert.Equal(PlayerService.PetService.Pets.Table.Ids, attacks.Select(static pet => pet.Id));
        Assert.All(attacks, pet =>
        {
            AssertPictureExists($"pets/pet_{pet.Id}");
            Assert.NotNull(arena.Game.Templates.Make(pet.Bullet));
        });
    }

    private void AssertSoundExists(string family) =>
        Assert.True(family.Length == 0 || arena.Game.Sound.Find(string.Format(null, family, 3)) is not null, family);

    private void AssertPictureExists(string key) => Assert.True(key.Length == 0 || arena.Game.Pictures.Has(key), key);
}
