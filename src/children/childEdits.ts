import type { Child } from '#messages/generated/apipb/child.ts';

/** What a parent has changed of a child and not saved yet. */
export interface ChildEdits {
  firstName?: string;
  lastName?: string;
  soundsEnabled?: boolean;
  color?: string;
  /** False from the parent's yes to the removal until the service has answered. */
  active?: boolean;
}

/** The child as the parent sees it: as it is known, with the changes over it. */
export function edited(child: Child, { color, ...fields }: ChildEdits = {}): Child {
  const childInfo = color === undefined ? child.childInfo : { ...child.childInfo, color };
  return { ...child, ...fields, childInfo };
}

const fields: Array<[path: string, value: (child: Child) => unknown]> = [
  ['first_name', (child) => child.firstName],
  ['sounds_enabled', (child) => child.soundsEnabled],
  ['last_name', (child) => child.lastName],
  ['birth_day', (child) => child.birthDay],
  ['gender', (child) => child.gender],
  ['child_info.talk', (child) => child.childInfo.talk],
  ['child_info.literacy', (child) => child.childInfo.literacy],
  ['child_info.color', (child) => child.childInfo.color],
];

/** The paths of the fields in which two records of a child differ. */
export const changedDataFields = (child: Child, known: Child): string[] =>
  fields.flatMap(([path, value]) => (value(child) === value(known) ? [] : path));

/** What is left to save once `saved` has been: the parent may have typed on meanwhile. */
export function withoutSaved(edits: ChildEdits, saved: ChildEdits): ChildEdits {
  const left = Object.entries(edits).filter(
    ([name, value]) => saved[name as keyof ChildEdits] !== value,
  );
  return Object.fromEntries(left);
}
