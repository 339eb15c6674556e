using Treasures;
using Utils;

namespace Workbench;

/// <summary>Finds the pictures that the tables of the game need.</summary>
internal static class TablePictures
{
    // How to get the keys of pictures from the values of some columns. Other columns are searched for keys of pictures
    // and for rewards.
    private static readonly Dictionary<(string Table, string Column), Func<string, string[]>> KeyRules = new()
    {
        [("armors", "id")] = static id => [LoadSpriteService.LoadArmorIcon(int.Parse(id))],
        [("artifacts", "id")] = static id => [GetPicture(PlayerService.ArtifactService.Artifacts, id)],
        [("boosters", "id")] = static id =>
        [
            LoadSpriteService.LoadBooster(int.Parse(id)),
            LoadSpriteService.LoadBoosterActive(int.Parse(id)),
            LoadSpriteService.LoadBoosterIconActive(id),
            LoadSpriteService.LoadBoosterIconDeactive(id),
        ],
        [("campaign_lands", "boss")] = static kind => [$"enemy_icons/{kind}"],
        [("enemies", "kind")] = static kind => [$"enemies/enemy_{kind}"],
        [("heroes", "id")] = static id =>
        [
            LoadSpriteService.LoadHeroBanner(int.Parse(id)),
            LoadSpriteService.LoadHeroIcon(int.Parse(id)),
            LoadSpriteService.LoadHeroUniqueSkillIcon(int.Parse(id)),
        ],
        [("lands", "id")] = static id => [LoadSpriteService.LoadLandIcon(int.Parse(id))],
        [("pets", "id")] = static id => [LoadSpriteService.LoadPetIcon(int.Parse(id)), $"pets/pet_{id}"],
        [("relics", "id")] = static id => [GetPicture(PlayerService.RelicService.Relics, id)],
        [("ring_skills", "id")] = static id => [LoadSpriteService.LoadRingIcon(int.Parse(id))],
        [("shop_bundles", "background")] = static name =>
            [LoadSpriteService.LoadShopBackground(name), LoadSpriteService.LoadShopBundleDecor(name)],
        [("skills", "id")] = static id => [LoadSpriteService.LoadSkillIconSquare(int.Parse(id))],
        [("weapons", "id")] = static id => [LoadSpriteService.LoadWeaponIcon(int.Parse(id))],
    };

    /// <summary>
    /// Returns the keys of all pictures that tables need, each with the first table and column that needs it.
    /// </summary>
    public static IEnumerable<(string Key, string UsedBy)> All(Content content) =>
        from table in content.List("tables", ".csv")
        from cells in content.ReadTable(table).Read(ReadCells)
        from cell in cells
        from key in FindKeys(table, cell.Column, cell.Text)
        group $"{table}.csv, column \"{cell.Column}\"" by key into uses
        select (uses.Key, uses.First());

    private static string GetPicture(TreasureItems treasures, string id) => treasures.GetPicture(treasures.Find(int.Parse(id))!);

    private static List<(string Column, string Text)> ReadCells(TableRow row)
    {
        var cells = new List<(string, string)>();
        foreach (var column in row.Columns)
        {
            cells.Add((column, row[column].Text));
        }

        return cells;
    }

    private static IEnumerable<string> FindKeys(string table, string column, string text)
    {
        if (text.Length > 0 && KeyRules.TryGetValue((table, column), out var rule))
        {
            return rule(text);
        }

        return text.Split(';').Select(static entry => entry.Split(':')).Select(static parts => parts switch
        {
            [var key] when key.Contains('/') => key,
            [var type, var id, _, ..] when Enum.TryParse<ResourceType>(type, out var resource) =>
                LoadSpriteService.LoadIcon(resource, int.Parse(id)),
            _ => "",
        }).Where(static key => key.Length > 0);
    }
}
