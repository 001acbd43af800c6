/*
 * Times the steps of a small change to a large save: read it from a temporary database, merge the
 * change, summarize and store. Each of four rounds prints averages over 50 passes, and the size of
 * the database file follows at the end.
 */
using System.Diagnostics;
using System.Security.Cryptography;
using GameServer;
namespace Benchmarks;
internal static class Tmp {
  public static void Run() {
    var f = new OrderedDictionary<string,string>{["a1"]="_"};
    // Hashing the counter gives the same 4,700 keys in every run, while the values are random
    // digits.
    for (var i=0;i<4700;i++) f[Convert.ToHexString(SHA256.HashData(BitConverter.GetBytes(i)))]=$"{Random.Shared.NextInt64()}{Random.Shared.NextInt64()}";
    var save = new SavedCells(null,0).Merge(1,new SaveChanges(f));
    // Index 5 is the key hashed from 4, because "a1" comes first.
    var one = new SaveChanges(new OrderedDictionary<string,string>{["a1"]="_",[f.GetAt(5).Key]="5"});
    var folder=Directory.CreateTempSubdirectory("tmp-").FullName;
    using var db = new Database(folder+"/server.db", _=>{});
    db.Write(d=>save.TryStore(d,1));
    for (var r=0;r<4;r++){
      // Slots 0 to 3 add up the milliseconds of each step, slot 4 the processor time of whole
      // passes.
      var t=new double[5]; const int N=50;
      for(var i=0;i<N;i++){
        var cpu=Environment.CpuUsage.TotalTime; var c=Stopwatch.GetTimestamp();
        var s=db.Read(d=>SavedCells.Of(d,1)); t[0]+=Stopwatch.GetElapsedTime(c).TotalMilliseconds; c=Stopwatch.GetTimestamp();
        var m=s.Merge(2,one); t[1]+=Stopwatch.GetElapsedTime(c).TotalMilliseconds; c=Stopwatch.GetTimestamp();
        SaveSummary.Read(m); t[2]+=Stopwatch.GetElapsedTime(c).TotalMilliseconds; c=Stopwatch.GetTimestamp();
        db.Write(d=>m.TryStore(d,1)); t[3]+=Stopwatch.GetElapsedTime(c).TotalMilliseconds; t[4]+=(Environment.CpuUsage.TotalTime-cpu).TotalMilliseconds;
      }
      Console.WriteLine($"read {t[0]/N:0.00} merge {t[1]/N:0.00} summary {t[2]/N:0.00} write {t[3]/N:0.00} cpu {t[4]/N:0.00} ms");
    }
    Console.WriteLine(new FileInfo(folder+"/server.db").Length);
  }
}
