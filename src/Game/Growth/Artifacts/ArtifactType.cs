namespace Artifact;

/// <summary>The kinds of artifacts. One artifact of each kind can be equipped.</summary>
public enum ArtifactType
{
    none = 0,
    hephaestus = 1,
    dionysus = 2,
    demeter = 3,
    hermes = 4,
    aphrodite = 5,
    apollo = 6,
    artemis = 7,
    athena = 8,
    ares = 9,
    hera = 10,
    poseidon = 11,
    zeus = 12,
}
