using Xunit.Sdk;
using Xunit.v3;

// Only one game can run in a process, as its entry points are static. So no two tests may run at the same time.
[assembly: Parallelization(Mode = ParallelMode.None)]
