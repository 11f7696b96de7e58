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
  // Whatever is no field of the record stands in its `childInfo`.
  const own: Partial<Pick<Child, keyof typeof fields>> = fields;
  return { ...child, ...own, childInfo };
}

/** Each with its path at the service. A removal is sent by itself. */
const fields: Record<
  Exclude<keyof ChildEdits, 'active'>,
  [path: string, value: (child: Child) => unknown]
> = {
  firstName: ['first_name', (child) => child.firstName],
  soundsEnabled: ['sounds_enabled', (child) => child.soundsEnabled],
  lastName: ['last_name', (child) => child.lastName],
  color: ['child_info.color', (child) => child.childInfo.color],
};

/** The paths of the fields in which two records of a child differ. */
export const changedDataFields = (child: Child, known: Child): string[] =>
  Object.values(fields).flatMap(([path, value]) => (value(child) === value(known) ? [] : path));

/** What is left to save once `saved` has been: the parent may have typed on meanwhile. */
export function withoutSaved(edits: ChildEdits, saved: ChildEdits): ChildEdits {
  const left = Object.entries(edits).filter(
    ([name, value]) => saved[name as keyof ChildEdits] !== value,
  );
  return Object.fromEntries(left);
}
