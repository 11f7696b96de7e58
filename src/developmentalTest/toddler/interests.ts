const TEXT_PREFIX = 'kavuni.plumtop.developmentalTest.index_tsx';

export const INTERESTS = [
  { value: 'numbers', text: `${TEXT_PREFIX}.numbers`, tags: { math: 10, geometric: 5 } },
  { value: 'letters', text: `${TEXT_PREFIX}.letters`, tags: { reading: 10 } },
  { value: 'core-skills', text: `${TEXT_PREFIX}.coreSkills`, tags: { core: 10 } },
  { value: 'music', text: `${TEXT_PREFIX}.music`, tags: { music: 10, sounds: 5 } },
  {
    value: 'feelings-emotions',
    text: `${TEXT_PREFIX}.feelingsEmotions`,
    tags: { 'video-modelling': 10 },
  },
  { value: '3d-visualization', text: `${TEXT_PREFIX}.3DVisualization`, tags: { geometric: 10 } },
  { value: 'puzzles', text: `${TEXT_PREFIX}.puzzles`, tags: { puzzle: 10, jigsaw: 5 } },
  {
    value: 'abstract-thinking',
    text: `${TEXT_PREFIX}.abstractThinking`,
    tags: { 'abstract-thinking': 10, 'perceptual-intelligence': 5 },
  },
  {
    value: 'communication-understanding',
    text: `${TEXT_PREFIX}.communicationUnderstanding`,
    tags: { communication: 10 },
  },
] as const;

export function tagsOfInterests(chosenInterests: readonly string[]): Record<string, number> {
  const sums: Record<string, number> = {};
  for (const { value, tags } of INTERESTS)
    if (chosenInterests.includes(value))
      for (const [tag, weight] of Object.entries(tags)) sums[tag] = (sums[tag] ?? 0) + weight;
  return sums;
}
