import { BackItem } from './BackItem.tsx';
import { Bar } from './Bar.tsx';
import { Page, PageWithSearch } from './Page.tsx';
import { RightIconButtons } from './RightIconButtons.tsx';
import { Search } from './Search.tsx';
import { Title } from './Title.tsx';

export { Bar };

export const Navigation = {
  RightIconButtons,
  Bar,
  Title,
  Search,
  BackItem,
  Page,
  PageWithSearch,
};
