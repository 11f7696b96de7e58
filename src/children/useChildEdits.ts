import { useState } from 'react';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { alertFailure } from '#common/alertFailure.ts';
import { useIsMounted } from '#common/useIsMounted.ts';
import { useOneAtATime } from '#common/useOneAtATime.ts';
import { t } from '#i18n/lookup.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';
import { deselectRemovedChild, selectActiveChild, updateChild } from './actions.ts';
import { applyEdits, type ChildEdits, changedDataFields, withoutSaved } from './childEdits.ts';

type Edits = Record<string, ChildEdits>;

const NO_CHILDREN: Child[] = [];

/** Returns the children with the parent's unsaved changes, and the one that the page shows. */
export function useChildEdits() {
  const dispatch = useAppDispatch();
  const savedChildren = useAppSelector(({ common }) => common.children) ?? NO_CHILDREN;
  const selectedId = useAppSelector(({ common }) => common.child?.id);
  const [edits, setEdits] = useState<Edits>({});
  const [chosenId, setChosenId] = useState(selectedId);
  const [isSaving, setSaving] = useState(false);

  const children = savedChildren
    .map((child) => applyEdits(child, edits[child.id]))
    .filter(({ active }) => active);
  const shownChild = children.find(({ id }) => id === chosenId) ?? children[0];
  const shownId = useLatest(shownChild?.id);

  const isMounted = useIsMounted();
  const change = (id: string, changes: ChildEdits) =>
    setEdits((all) => ({ ...all, [id]: { ...all[id], ...changes } }));

  async function saveChild(editedChild: Child): Promise<void> {
    const { id } = editedChild;
    const child = editedChild.firstName
      ? editedChild
      : { ...editedChild, firstName: t('kavuni.family.settings.addChild_tsx.myChild') };
    if (child !== editedChild) change(id, { firstName: child.firstName });
    const paths = changedDataFields(child, savedChildren.find((other) => other.id === id) ?? child);
    if (!paths.length) {
      if (id === shownId.current) dispatch(selectActiveChild(child));
      return;
    }
    const savedChild = await dispatch(updateChild(child, paths));
    const savedEdits = { ...edits[id], firstName: child.firstName };
    setEdits((all) => ({ ...all, [id]: withoutSaved(all[id] ?? {}, savedEdits) }));
    // If the parent has left the page, another child may be playing and must stay selected.
    if (id === shownId.current && isMounted.current) dispatch(selectActiveChild(savedChild));
  }

  /** Saves all children, and selects the shown one in the app. */
  const save = useOneAtATime(async () => {
    setSaving(true);
    const results = await Promise.allSettled(children.map(saveChild));
    setSaving(false);
    const failure = results.find((result) => result.status === 'rejected');
    if (failure) alertFailure(failure.reason);
  });

  const remove = useOneAtATime(async () => {
    const next = children.find(({ id }) => id !== shownChild?.id);
    if (!shownChild || !next) return;
    const { id, parentId } = shownChild;
    change(id, { active: false });
    setChosenId(next.id);
    try {
      await dispatch(updateChild({ id, parentId, active: false }, ['active']));
    } catch (error) {
      setEdits((all) => ({ ...all, [id]: withoutSaved(all[id] ?? {}, { active: false }) }));
      setChosenId(id);
      alertFailure(error);
      return;
    }
    // The parent has left this page: `selectActiveChild` might replace the page that is open now.
    if (!isMounted.current) {
      dispatch(deselectRemovedChild());
      return;
    }
    // The parent may have selected another child during the request.
    const currentId = store.getState().common.child?.id;
    if (currentId === selectedId || currentId === id) dispatch(selectActiveChild(next));
  });

  return {
    children,
    shown: shownChild,
    selectedId,
    show: setChosenId,
    change: (changes: ChildEdits) => shownChild && change(shownChild.id, changes),
    save,
    isSaving,
    remove,
  };
}
