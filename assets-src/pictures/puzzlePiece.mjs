// `sides` are given clockwise from the top: 0 for a flat side, 1 for a knob, -1 for a notch.
export const pieceOutline = (x, y, size, sides) => {
  const scale = size / 100;
  // Each quarter turns a point clockwise on screen: 1, 0 becomes 0, 1.
  const rotate = ([px, py], quarters) => (quarters ? rotate([-py, px], quarters - 1) : [px, py]);
  // The top edge in units of 100. Negative y lies outside the piece, so a knob of 1 bulges out and
  // -1 cuts in.
  const curve = (knob) => [
    [38, 0],
    [30, -6 * knob, 30, -22 * knob, 50, -22 * knob],
    [70, -22 * knob, 70, -6 * knob, 62, 0],
    [100, 0],
  ];
  const corners = [
    [x, y],
    [x + size, y],
    [x + size, y + size],
    [x, y + size],
  ];
  const edges = sides.map((knob, quarter) =>
    (knob ? curve(knob) : [[100, 0]])
      .map((points) => {
        const coordinates = [];
        for (let i = 0; i < points.length; i += 2) {
          const [dx, dy] = rotate([points[i] * scale, points[i + 1] * scale], quarter);
          coordinates.push(
            `${(corners[quarter][0] + dx).toFixed(1)} ${(corners[quarter][1] + dy).toFixed(1)}`,
          );
        }
        // One point makes a straight line, three make a Bézier curve.
        return (points.length === 2 ? 'L' : 'C') + coordinates.join(' ');
      })
      .join(''),
  );
  return `M${x} ${y}${edges.join('')}Z`;
};
