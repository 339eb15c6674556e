namespace Miner;

/// <summary>The saved state of recruiting one hero.</summary>
public sealed class PlayerMinerHeroRecruit : ISaved
{
    public int HeroType { get; set; }

    /// <summary>How many shifts are done.</summary>
    public int HeroRecruitNumber { get; set; }

    /// <summary>When the running shift ends.</summary>
    public DateTime HeroRecruitTimeFinish { get; set; } = TimeConstant.TimeBase;

    public MinerHeroRecruitState HeroRecruitState { get; set; }

    public void Describe(SavedFields fields)
    {
        HeroType = fields.Value("hero_type", HeroType);
        HeroRecruitNumber = fields.Value("hero_recruit_number", HeroRecruitNumber);
        HeroRecruitTimeFinish = fields.Value("hero_recruit_time_finish", HeroRecruitTimeFinish);
        HeroRecruitState = fields.Value("hero_recruit_state", HeroRecruitState);
    }
}
