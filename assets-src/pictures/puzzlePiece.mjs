// The sides of a puzzle piece, clockwise: 0 is flat, 1 has a knob, -1 a notch.
export const pieceOutline = (x, y, size, sides) => {
  const k = size / 100;
  const turn = ([px, py], quarters) => (quarters ? turn([-py, px], quarters - 1) : [px, py]);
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
        const placed = [];
        for (let i = 0; i < points.length; i += 2) {
          const [dx, dy] = turn([points[i] * k, points[i + 1] * k], quarter);
          placed.push(
            `${(corners[quarter][0] + dx).toFixed(1)} ${(corners[quarter][1] + dy).toFixed(1)}`,
          );
        }
        return (points.length === 2 ? 'L' : 'C') + placed.join(' ');
      })
      .join(''),
  );
  return `M${x} ${y}${edges.join('')}Z`;
};
