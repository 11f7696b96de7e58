/** Splits a hexadecimal id into three-bit values: six digits become eight values. */
export function valuesOfId(id: string): number[] {
  const padded = id.padStart(Math.ceil(id.length / 6) * 6, '0');
  return (padded.match(/.{6}/g) ?? []).flatMap((group) => {
    const bits = Number.parseInt(group, 16);
    return [21, 18, 15, 12, 9, 6, 3, 0].map((shift) => (bits >> shift) & 7);
  });
}

export const checkValue = (code: number[]) => code.reduce((sum, value) => sum ^ value, 0);
