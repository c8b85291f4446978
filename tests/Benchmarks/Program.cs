using Tumblebox.Benchmarks;

// Prints how fast the game is beside how fast it has to be; ".ci/benchmark" runs it as it should be. Only a quiet machine tells the truth.
var table = new Table();
// First, so that the memory is that of one game.
new ScreenBenchmark(table).Run(args);
if (args is [] or ["all"])
{
    Console.WriteLine();
    table.Measure("physics step while 300 toys fall, median (ms)", 2, static () => HeapBenchmark.Best(HeapBenchmark.MeasureStep));
    table.Measure("the same in a level, with boxes and pieces of boxes (ms)", 2, static () => HeapBenchmark.Best(GameBenchmark.MeasureStep));
    table.Measure("toys that still move 2 s after 300 were dropped", 3, HeapBenchmark.CountRestless);
    table.Measure("frame with 300 falling toys, low quality, median (ms)", 33, static () => HeapBenchmark.Best(HeapBenchmark.MeasureFrames));
    table.Measure("use of a booster among 300 toys, the slowest, median (ms)", 2, GameBenchmark.MeasureBoosters);
    table.Measure("memory after ten levels thrice, more than after once (%)", 5, GameBenchmark.MeasureGrowth);
    table.Measure("first picture after the start (s)", 2, GameBenchmark.MeasureStart);
    table.Measure("picture of a level with 300 toys, median (ms)", 16, GameBenchmark.MeasureLevel);
    table.Measure("picture of 54 toys on shelves, median (ms)", 16, GameBenchmark.MeasureShelves);
    table.Measure("picture of 30 leaping cards, median (ms)", 16, static () => GameBenchmark.MeasureIslands(isFirstVisit: false));
    table.Measure("picture of 100 cards coming in, median (ms)", 16, static () => GameBenchmark.MeasureIslands(isFirstVisit: true));
    table.Measure("picture of 50 effects with 30 sounds at once, median (ms)", 16, GameBenchmark.MeasureEffects);
}
return table.isGood ? 0 : 1;
