using System.Numerics;
using ImGuiNET;

namespace Festival.Engine;

/// <summary>Hands the library's triangles to the drawing of the interface, which needs no other shader for them.</summary>
internal sealed class DebugDrawing
{
    private const float Picture = 3;

    private readonly InterfaceList _list = new();
    private readonly Material _material = new(ShaderProgram.Load("interface")) { Blend = BlendMode.Premultiplied, TestsDepth = false, WritesDepth = false, HidesBackFaces = false };

    public Texture? Font { get; set; }

    public unsafe void Draw(ImDrawDataPtr data)
    {
        var canvas = Session.Current.Screen.Canvas;
        _list.Begin(new(0, 0, canvas.X, canvas.Y));
        _list.SetImage(Font);
        for (int i = 0; i < data.CmdListsCount; i++)
        {
            var part = data.CmdListsRange[i];
            var vertices = new ReadOnlySpan<ImDrawVert>((void*)part.VtxBuffer.Data, part.VtxBuffer.Size);
            var indices = new ReadOnlySpan<ushort>((void*)part.IdxBuffer.Data, part.IdxBuffer.Size);
            for (int j = 0; j < part.CmdBuffer.Size; j++)
            {
                var command = part.CmdBuffer[j];
                var clip = command.ClipRect;
                _list.SetClip(Rect.FromMinMax(new(clip.X, canvas.Y - clip.W), new(clip.Z, canvas.Y - clip.Y)));
                Add(vertices, indices.Slice((int)command.IdxOffset, (int)command.ElemCount), canvas.Y);
            }
        }
        _list.End();
        Session.Current.Graphics.AddPass("Debug windows", RenderOrder.Overlay).Draw(_list, _material);
    }

    // Nearly all triangles come in pairs that share a side: one quad. A single one is a quad with a doubled corner.
    private void Add(ReadOnlySpan<ImDrawVert> vertices, ReadOnlySpan<ushort> indices, float height)
    {
        for (int i = 0; i + 2 < indices.Length && _list.QuadCount < InterfaceList.MaxQuads; i += 3)
        {
            bool isPair = i + 5 < indices.Length && indices[i + 3] == indices[i] && indices[i + 4] == indices[i + 2];
            var quad = _list.AddQuad();
            quad[0] = Corner(vertices[indices[i]], height);
            quad[1] = Corner(vertices[indices[i + 1]], height);
            quad[2] = Corner(vertices[indices[i + 2]], height);
            quad[3] = Corner(vertices[indices[isPair ? i + 5 : i + 2]], height);
            if (isPair)
                i += 3;
        }
    }

    private static InterfaceVertex Corner(in ImDrawVert vertex, float height) => new()
    {
        Position = new(vertex.pos.X, height - vertex.pos.Y),
        Uv = vertex.uv,
        Kind = Picture,
        Tint = new Vector4(vertex.col & 255, vertex.col >> 8 & 255, vertex.col >> 16 & 255, vertex.col >> 24) / 255,
    };
}
