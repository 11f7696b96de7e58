import { useEffect, useRef, useState } from 'react';
import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { filterData, type WikiCardItem } from './posts.ts';

const FEW = 4;

interface Cards {
  /** For the list itself. */
  main: WikiCardItem[];
  read: WikiCardItem[];
}

/** The cards of a category, or of all; the first time a short list is filled up with read posts. */
function cardsOf(category: string, language: string, isFirst: boolean): Cards {
  const { contents } = store.getState().wiki;
  const posts = category ? contents.filter((post) => post.category === category) : contents;
  const all = filterData(posts, language);
  const unread = all.filter(({ tag }) => tag !== 'read');
  return {
    main: isFirst && unread.length < FEW ? all : unread,
    read: all.filter(({ tag }) => tag === 'read'),
  };
}

/** Cards are made when posts, language or category change, never while drawing. */
export function useCards() {
  const version = useAppSelector((state) => state.wiki.version);
  const language = useAppSelector((state) => state.common.language);
  // A tap on the chosen category is a choice too: what was read since leaves the list.
  const [choice, setChoice] = useState({ category: '' });
  const [isLoading, setLoading] = useState(false);
  const [cards, setCards] = useState(() => cardsOf('', language, true));
  const made = useRef({ version, language, choice });

  useEffect(() => {
    const last = made.current;
    if (last.version === version && last.language === language && last.choice === choice) return;
    const frame = requestAnimationFrame(() => {
      made.current = { version, language, choice };
      setCards(cardsOf(choice.category, language, false));
      setLoading(false);
    });
    return () => cancelAnimationFrame(frame);
  }, [version, language, choice]);

  const choose = (category: string) => {
    setLoading(true);
    setChoice({ category });
  };
  return { ...cards, category: choice.category, isLoading, choose };
}
