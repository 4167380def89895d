import { datasources } from '../../app-definition/data-model';
import { createIn } from '../../language/actions';
import { formIn } from '../../language/forms';
import { sourcesOf } from '../../language/sources';

/** The words of the language that go by this app's data model. */
export const { own, routeRecord, rowOf, selected, created, every } = sourcesOf(datasources);
export const create = createIn(datasources);
export const form = formIn(datasources);
