import type { HostProps, TextStyles } from '../shared/types';
import type { EmptyState } from './EmptyListWrapper';
import type { SearchBar } from './search-bar-look';

/** What the lists that fill a screen's width have in common. */
export interface ListProps<Item> extends HostProps {
  /** Absent until the records have arrived. */
  items?: readonly Item[];
  listHeader?: { enabled?: unknown; header?: string; styles?: TextStyles<'header'> } | null;
  searchBar?: SearchBar | null;
  listEmptyState?: EmptyState | null;
}
