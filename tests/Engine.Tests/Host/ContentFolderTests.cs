using Xunit;

namespace Engine.Tests;

public class ContentFolderTests
{
    [Theory]
    [InlineData("pages", null)]
    [InlineData("tables", "tables")]
    [InlineData("fonts", "fonts/OpenSans-Bold.ttf")]
    [InlineData("fonts/NotoSansTC-Bold.otf", "fonts/NotoSansTC-Bold.otf")]
    [InlineData("", "content")]
    public void A_missing_part_of_the_content_is_named_in_the_error(string missingPart, string? expected)
    {
        var programFolder = Directory.CreateTempSubdirectory("program").FullName;
        var contentFolder = Path.Combine(programFolder, "content");
        foreach (var file in (string[])["art/a.svg", "motions/a.json", "pages/a.html", "tables/a.csv", "texts/a.csv", .. Fonts.Files])
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(contentFolder, file))!);
            File.WriteAllText(Path.Combine(contentFolder, file), "");
        }

        Directory.Move(Path.Combine(contentFolder, missingPart), Path.Combine(programFolder, "moved"));
        if (expected is null)
        {
            Assert.Equal(contentFolder, ContentFolder.Find(programFolder));
        }
        else
        {
            Assert.Contains(expected, Assert.Throws<HostException>(() => ContentFolder.Find(programFolder)).Message);
        }

        Directory.Delete(programFolder, recursive: true);
    }
}
