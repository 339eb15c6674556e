/*
 * Selects the algorithm with which HashService computes a digest.
 */
namespace Core.Toolkit.Hash;

public enum HashType
{
    MD5 = 0,
    SHA_256 = 1,
    SHA_512 = 2,
}
