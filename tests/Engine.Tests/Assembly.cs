// Only one game can run in a process, because Game.Current is static. So no two tests may run at the same time.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
