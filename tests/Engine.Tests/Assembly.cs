// Only one game can run in a process, as its entry points are static. So no two tests may run at the same time.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
