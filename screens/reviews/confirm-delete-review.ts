/*
 * Asks before deleting the review that the route carries, so whatever opens this card must bring
 * one. Confirming removes the review first and then steps back.
 */
import { TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { back, remove, run } from '../../language/actions';
import { confirmDelete } from '../../language/modal-card';
import { screen } from '../../language/screen';
import { routeRecord } from '../shared/records';

export const confirmDeleteReview = screen(SCREENS.confirmDeleteReview, {
  frame: 'card',
  body: confirmDelete(
    'ARE YOU SURE YOU WANT TO DELETE THIS REVIEW?',
    run(remove(routeRecord(TABLES.reviews)), back()),
  ),
});
