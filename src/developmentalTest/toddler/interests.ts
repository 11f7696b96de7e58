const TEXTS = 'kavuni.plumtop.developmentalTest.index_tsx';

export const INTERESTS = [
  { value: 'numbers', text: `${TEXTS}.numbers`, tags: { math: 10, geometric: 5 } },
  { value: 'letters', text: `${TEXTS}.letters`, tags: { reading: 10 } },
  { value: 'core-skills', text: `${TEXTS}.coreSkills`, tags: { core: 10 } },
  { value: 'music', text: `${TEXTS}.music`, tags: { music: 10, sounds: 5 } },
  {
    value: 'feelings-emotions',
    text: `${TEXTS}.feelingsEmotions`,
    tags: { 'video-modelling': 10 },
  },
  { value: '3d-visualization', text: `${TEXTS}.3DVisualization`, tags: { geometric: 10 } },
  { value: 'puzzles', text: `${TEXTS}.puzzles`, tags: { puzzle: 10, jigsaw: 5 } },
  {
    value: 'abstract-thinking',
    text: `${TEXTS}.abstractThinking`,
    tags: { 'abstract-thinking': 10, 'perceptual-intelligence': 5 },
  },
  {
    value: 'communication-understanding',
    text: `${TEXTS}.communicationUnderstanding`,
    tags: { communication: 10 },
  },
] as const;

export function tagsOfInterests(chosen: readonly string[]): Record<string, number> {
  const sums: Record<string, number> = {};
  for (const { value, tags } of INTERESTS)
    if (chosen.includes(value))
      for (const [tag, weight] of Object.entries(tags)) sums[tag] = (sums[tag] ?? 0) + weight;
  return sums;
}
