import type { Child } from '#messages/generated/apipb/child.ts';

/** A parent's unsaved changes to a child. */
export interface ChildEdits {
  firstName?: string;
  lastName?: string;
  soundsEnabled?: boolean;
  color?: string;
  /** `false` once the parent has confirmed the removal. Cleared if the request fails. */
  active?: boolean;
}

export function applyEdits(child: Child, { color, ...fields }: ChildEdits = {}): Child {
  const childInfo = color === undefined ? child.childInfo : { ...child.childInfo, color };
  // This type ensures that all edits except `color` are fields of `Child`, not of `childInfo`.
  const childFields: Partial<Pick<Child, keyof typeof fields>> = fields;
  return { ...child, ...childFields, childInfo };
}

/** The fields that are saved together, with their paths in the request. Removals are sent alone. */
const savedFields: Record<
  Exclude<keyof ChildEdits, 'active'>,
  [path: string, value: (child: Child) => unknown]
> = {
  firstName: ['first_name', (child) => child.firstName],
  soundsEnabled: ['sounds_enabled', (child) => child.soundsEnabled],
  lastName: ['last_name', (child) => child.lastName],
  color: ['child_info.color', (child) => child.childInfo.color],
};

/** Returns the changed fields as field mask paths. */
export const changedDataFields = (child: Child, previousChild: Child): string[] =>
  Object.values(savedFields).flatMap(([path, value]) =>
    value(child) === value(previousChild) ? [] : path,
  );

/** Returns the edits that were not saved, such as those made during the request. */
export function withoutSaved(edits: ChildEdits, savedEdits: ChildEdits): ChildEdits {
  const unsavedEdits = Object.entries(edits).filter(
    ([name, value]) => savedEdits[name as keyof ChildEdits] !== value,
  );
  return Object.fromEntries(unsavedEdits);
}
