using Gameplay.Campaign;

namespace Game.Tests.Campaign;

public sealed class CampaignHelperTests
{
    [Theory]
    [InlineData(10101, 10102, 10101)]
    [InlineData(10110, 10201, 10109)]
    [InlineData(10201, 10202, 10110)]
    [InlineData(11010, 20101, 11009)]
    [InlineData(20101, 20102, 11010)]
    public void Next_and_previous_stages_cross_maps_and_difficulties(int stage, int next, int previous)
    {
        Assert.Equal(next, CampaignHelper.GetNextCampaignLevel(stage));
        Assert.Equal(previous, CampaignHelper.GetPreviousCampaignLevel(stage));
    }

    [Theory]
    [InlineData(10101, 10201, 10)]
    [InlineData(10510, 10602, 2)]
    [InlineData(10101, 20101, 100)]
    [InlineData(10201, 10101, 0)]
    public void The_level_gap_is_the_number_of_stages_from_the_first_to_the_second(int first, int second, int gap) =>
        Assert.Equal(gap, CampaignHelper.GetLevelGap(first, second));
}
