global using System.Numerics;
global using Festival.Engine;
