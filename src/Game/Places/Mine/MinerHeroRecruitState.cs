namespace Miner;

/// <summary>How far a hero is recruited in the mine.</summary>
public enum MinerHeroRecruitState
{
    available_to_recruit = 0,
    recruiting = 1,
    done_not_claim = 2,
    done = 3,
}
