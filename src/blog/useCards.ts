import { useEffect, useRef, useState } from 'react';
import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { filterData, type WikiCardItem } from './posts.ts';

const MIN_UNREAD = 4;

interface Cards {
  main: WikiCardItem[];
  read: WikiCardItem[];
}

/**
 * `isInitial` is set when the blog opens: if there are fewer than `MIN_UNREAD` unread posts, the main
 * list then also contains the read ones.
 */
function createCards(category: string, language: string, isInitial: boolean): Cards {
  const { contents } = store.getState().wiki;
  const posts = category ? contents.filter((post) => post.category === category) : contents;
  const allCards = filterData(posts, language);
  const unread = allCards.filter(({ tag }) => tag !== 'read');
  return {
    main: isInitial && unread.length < MIN_UNREAD ? allCards : unread,
    read: allCards.filter(({ tag }) => tag === 'read'),
  };
}

/** The cards change one frame after the posts, language or category. */
export function useCards() {
  const version = useAppSelector((state) => state.wiki.version);
  const language = useAppSelector((state) => state.common.language);
  // A new object for each press: pressing the same category again removes posts read since then.
  const [choice, setChoice] = useState({ category: '' });
  const [isLoading, setLoading] = useState(false);
  const [cards, setCards] = useState(() => createCards('', language, true));
  const shownInput = useRef({ version, language, choice });

  useEffect(() => {
    const shown = shownInput.current;
    if (shown.version === version && shown.language === language && shown.choice === choice) return;
    const frame = requestAnimationFrame(() => {
      shownInput.current = { version, language, choice };
      setCards(createCards(choice.category, language, false));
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
