namespace Artifact;

/// <summary>The twelve kinds of artifact; one of each can be worn.</summary>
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
