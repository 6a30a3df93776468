global using System.Numerics;
global using Festival.Engine;
global using Festival.Game.Framework;
