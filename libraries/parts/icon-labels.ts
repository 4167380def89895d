/** What a screen reader says for icons whose names do not tell what a tap does. */
const LABELS: Record<string, string> = {
  'add-location-alt': 'Add location',
  'add-photo-alternate': 'Add photo',
  'arrow-back': 'Back',
  'arrow-back-ios': 'Back',
  'assistant-navigation': 'Directions',
  'av-timer': 'Closing time',
  'chevron-left': 'Back',
  'delete-forever': 'Delete',
  'edit-location': 'Edit location',
  event: 'Schedule',
  'favorite-border': 'Favorite',
  'format-list-bulleted': 'List',
  'keyboard-arrow-left': 'Back',
  'keyboard-arrow-right': 'Open',
  'local-phone': 'Call',
  'more-horiz': 'More',
  'more-vert': 'More',
  'navigate-before': 'Back',
  person: 'Profile',
  'person-add-alt-1': 'Follow',
  'person-remove-alt-1': 'Follow',
  'star-border': 'Star',
  whatshot: 'Featured',
};

/**
 * The table is written with hyphens, so 'more_vert' is looked up as 'more-vert' and gives 'More'.
 * A name that it lacks becomes words: 'shopping_cart' gives 'Shopping cart'. Without a name the
 * label is empty, and IconButton then leaves it out when it joins label and subject.
 */
export function iconLabel(name: string | null | undefined): string {
  if (!name) return '';
  const words = name.replace(/[-_]/g, ' ');
  return LABELS[name.replaceAll('_', '-')] ?? words.charAt(0).toUpperCase() + words.slice(1);
}
