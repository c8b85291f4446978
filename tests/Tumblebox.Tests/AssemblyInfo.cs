// One process runs one game at a time: the engine's state is static and reset with each start.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
