using Xunit.Sdk;
using Xunit.v3;

// Only one game can run in a process, as its entry points are static. So tests must not run in parallel.
[assembly: Parallelization(Mode = ParallelMode.None)]
