using Xunit.Sdk;
using Xunit.v3;

// Every test plays a game of its own, so those of one class need not wait for each other.
[assembly: Parallelization(Mode = ParallelMode.All)]
