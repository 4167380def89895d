/*
 * Asks before a post is deleted, then removes the post that the route names and goes back; whoever
 * opens it must pass that post along.
 */
import { TABLES } from '../../app-definition/data-ids';
import { SCREENS } from '../../app-definition/screen-ids';
import { back, remove, run } from '../shared/actions';
import { confirmDelete } from '../shared/modal-card';
import { screen } from '../shared/screen';
import { routeRecord } from '../shared/sources';

export const confirmDeletePost = screen(SCREENS.confirmDeletePost, {
  frame: 'card',
  body: confirmDelete(
    'ARE YOU SURE YOU WANT TO DELETE THIS POST?',
    run(remove(routeRecord(TABLES.vendorPosts)), back()),
  ),
});
