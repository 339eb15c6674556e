using Xunit.Sdk;
using Xunit.v3;

// The static doors of the program open to one game at a time.
[assembly: Parallelization(Mode = ParallelMode.None)]
