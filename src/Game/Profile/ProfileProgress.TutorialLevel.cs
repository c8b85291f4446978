namespace Tumblebox;

public partial class ProfileProgress
{
    /// <summary>
    /// The first level lies as it was laid by hand, so that the first lesson fits it: a new player finds it as a level that was
    /// left a moment ago.
    /// </summary>
    public const string TUTORIAL_LEVEL = """
        {
          "index": 0, "originalIndex": 0, "duration": 600, "timeRemaining": 600,
          "goals": {
            "currentWave": 0,
            "waves": [
              [ { "id": "apple", "total": 1, "remaining": 1 } ],
              [ { "id": "banana", "total": 1, "remaining": 1 } ],
              [ { "id": "orange", "total": 1, "remaining": 1 } ]
            ]
          },
          "board": {
            "items": [
              { "id": "pea", "position": "1.6535,0.1822,1.653", "rotation": "351.2786,344.9979,179.9904" },
              { "id": "nut", "position": "-1.3589,0.1838,2.8734", "rotation": "278.1708,293.2222,0.0003" },
              { "id": "banana", "position": "-2.05,0.1621,-0.87", "rotation": "65.6091,309.13,139.6851" },
              { "id": "shark", "position": "-1.8552,0.4598,0.87", "rotation": "6.0207,225.2498,302.2897" },
              { "id": "number9", "position": "1.7661,0.1711,2.8659", "rotation": "287.5372,197.4474,291.4006" },
              { "id": "textI", "position": "0.5134,0.0848,-0.5043", "rotation": "90,237.3805,0" },
              { "id": "grape", "position": "-0.5142,0.3221,-0.0373", "rotation": "80.5485,335.8112,359.4568" },
              { "id": "violin", "position": "-0.8546,0.1137,-2.4203", "rotation": "272.3274,253.6751,3.0661" },
              { "id": "textW", "position": "-0.4221,0.086,-1.0587", "rotation": "270,72.1491,0" },
              { "id": "orange", "position": "1.103,0.4139,2.3511", "rotation": "54.8114,274.121,250.3013" },
              { "id": "apple", "position": "2.0002,0.3798,-2.2433", "rotation": "337.5083,88.111,79.5055" },
              { "id": "candy", "position": "-0.3781,0.1822,0.9566", "rotation": "64.0206,21.4817,42.6568" },
              { "id": "lipstick", "position": "-1.9727,0.1458,1.1906", "rotation": "15.7301,290.4627,269.9832" },
              { "id": "panda", "position": "-0.495,0.417,1.8484", "rotation": "8.169,275.4014,85.4467" }
            ],
            "removed": []
          },
          "hint": { "item": "" },
          "superHint": { "items": [] },
          "magnet": {},
          "shuffle": { "timeRemaining": 0 },
          "stats": {
            "timeUpRevives": 0, "resumes": 0, "hintsUsed": 0, "superHintsUsed": 0, "magnetsUsed": 0, "shufflesUsed": 0,
            "gemsCollected": 0, "totalDuration": 0.0, "timeRemainingScore": 0, "gemsCollectedScore": 0, "score": 0,
            "starsAwarded": 0, "attempts": 1
          }
        }
        """;
}
