using Tumblebox.Benchmarks;
using Tumblebox.Engine;

// Prints how fast the game is beside how fast it has to be; ".ci/benchmark" runs it as it should be. Only a quiet machine tells the truth.
var table = new Table();
if (args.Length > 0)
{
    MeasureScreens();
    return table.isGood ? 0 : 1;
}
table.Measure("physics step while 300 items fall, median (ms)", 2, static () => HeapBenchmark.Best(HeapBenchmark.MeasureStep));
table.Measure("items that still move 2 s after 300 were dropped", 3, HeapBenchmark.CountRestless);
table.Measure("memory a frame while nothing happens (bytes)", 0, HeapBenchmark.MeasureMemory);
table.Measure("first picture after the start (s)", 2, GameBenchmark.MeasureStart);
table.Measure("frame with 300 falling items, low quality, median (ms)", 33, static () => HeapBenchmark.Best(static () => HeapBenchmark.MeasureFrames(isFalling: true)));
table.Measure("frame with 300 resting items, median (ms)", 16, () => HeapBenchmark.MeasureFrames(isFalling: false));
table.Measure("the same in a level with its interface, median (ms)", 16, GameBenchmark.MeasureLevel);
table.Measure("frame with 54 toys on shelves, median (ms)", 16, GameBenchmark.MeasureShelves);
table.Measure("opening the islands (ms)", 50, static () => GameBenchmark.MeasureIslands(isFirstVisit: false).opening);
table.Measure("frame with 30 leaping cards, median (ms)", 16, static () => GameBenchmark.MeasureIslands(isFirstVisit: false).frame);
table.Measure("frame with 100 cards coming in, median (ms)", 16, static () => GameBenchmark.MeasureIslands(isFirstVisit: true).frame);
table.Measure("frame with 50 effects and 30 sounds at once, median (ms)", 16, GameBenchmark.MeasureEffects);
table.Measure("use of a booster among 300 items, the slowest, median (ms)", 2, GameBenchmark.MeasureBoosters);
table.Measure("memory after an hour of levels, more than after 10 min (%)", 5, GameBenchmark.MeasureGrowth);
MeasureScreens();
return table.isGood ? 0 : 1;

void MeasureScreens()
{
    var screens = new ScreenBenchmark();
    screens.Run(args);
    screens.Print(table);
}
