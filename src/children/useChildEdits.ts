import { useRef, useState } from 'react';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { alertFailure } from '#common/alertFailure.ts';
import { useIsOpen } from '#common/useIsOpen.ts';
import { useOneAtATime } from '#common/useOneAtATime.ts';
import { t } from '#i18n/lookup.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import { leaveRemovedChild, selectActiveChild, updateChild } from './actions.ts';
import { type ChildEdits, changedDataFields, edited, withoutSaved } from './childEdits.ts';

type Edits = Record<string, ChildEdits>;

const none: Child[] = [];

/** The family's children as a parent edits them, one of them on display. */
export function useChildEdits() {
  const dispatch = useAppDispatch();
  const known = useAppSelector(({ common }) => common.children) ?? none;
  const selectedId = useAppSelector(({ common }) => common.child?.id);
  const [edits, setEdits] = useState<Edits>({});
  const [chosenId, setChosenId] = useState(selectedId);
  const [isSaving, setSaving] = useState(false);

  const children = known
    .map((child) => edited(child, edits[child.id]))
    .filter(({ active }) => active);
  const shown = children.find(({ id }) => id === chosenId) ?? children[0];
  const shownId = useRef(shown?.id);
  shownId.current = shown?.id;

  const isOpen = useIsOpen();
  const change = (id: string, changes: ChildEdits) =>
    setEdits((all) => ({ ...all, [id]: { ...all[id], ...changes } }));

  async function saveChild(record: Child): Promise<void> {
    const { id } = record;
    const child = record.firstName
      ? record
      : { ...record, firstName: t('kavuni.family.settings.addChild_tsx.myChild') };
    if (child !== record) change(id, { firstName: child.firstName });
    const paths = changedDataFields(child, known.find((one) => one.id === id) ?? child);
    if (!paths.length) {
      if (id === shownId.current) dispatch(selectActiveChild(child));
      return;
    }
    const answer = await dispatch(updateChild(child, paths));
    const saved = { ...edits[id], firstName: child.firstName };
    setEdits((all) => ({ ...all, [id]: withoutSaved(all[id] ?? {}, saved) }));
    // Whoever plays by then has to stay the app's child.
    if (id === shownId.current && isOpen.current) dispatch(selectActiveChild(answer));
  }

  /** Saves every child, and makes the one on display the app's. */
  const save = useOneAtATime(async () => {
    setSaving(true);
    const ends = await Promise.allSettled(children.map(saveChild));
    setSaving(false);
    const failed = ends.find((end) => end.status === 'rejected');
    if (failed) alertFailure(failed.reason);
  });

  /** The next child takes the place of the one on display. */
  const remove = useOneAtATime(async () => {
    const next = children.find(({ id }) => id !== shown?.id);
    if (!shown || !next) return;
    const { id, parentId } = shown;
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
    // Whoever has left the page in the meantime must not be led away from another one.
    if (!isOpen.current) {
      dispatch(leaveRemovedChild());
      return;
    }
    // The parent may have chosen another child while the service was silent.
    const current = store.getState().common.child?.id;
    if (current === selectedId || current === id) dispatch(selectActiveChild(next));
  });

  return {
    children,
    shown,
    selectedId,
    show: setChosenId,
    change: (changes: ChildEdits) => shown && change(shown.id, changes),
    save,
    isSaving,
    remove,
  };
}
