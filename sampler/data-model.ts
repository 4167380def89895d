/*
 * Describes the sampler's tables and joins them to those of the app under the same datasource.
 * Other files take the ids of fields and tables from here to name what they show, and the sampler
 * takes the joined datasource as its data.
 */
import { DATASOURCE, TABLES } from '../app-definition/data-ids';
import { datasources as appDatasources } from '../app-definition/data-model';
import {
  belongsTo,
  builtIn,
  defineDataModel,
  field,
  reverseOf,
  table,
} from '../language/data-model';

/** Two tables that hold every type of value between them, beside those of the app. */
const model = defineDataModel(DATASOURCE, {
  users: table(TABLES.users, 'Users', { email: builtIn('text', 'email', 'Email') }),
  menus: table('t_menus', 'Menus', {
    name: field('text', 'c_menu_name', 'Name'),
    dishes: reverseOf('dishes.menu', 'Dishes'),
  }),
  dishes: table('t_dishes', 'Dishes', {
    name: field('text', 'c_dish_name', 'Name'),
    story: field('text', 'c_story', 'Story'),
    price: field('number', 'c_price', 'Price'),
    isVegetarian: field('boolean', 'c_vegetarian', 'Vegetarian'),
    servedUntil: field('date', 'c_served_until', 'Served until'),
    inventedOn: field('dateOnly', 'c_invented_on', 'Invented on'),
    origin: field('location', 'c_origin', 'Origin'),
    photo: field('image', 'c_photo', 'Photo'),
    recipe: field('file', 'c_recipe', 'Recipe'),
    menu: belongsTo('menus', 'c_menu', 'Menu'),
  }),
});

export const { menus, dishes } = model.fieldIds;
export const { menus: MENUS, dishes: DISHES } = model.tableIds;

/**
 * Picks the two tables by their ids. The users table of the model stays out, so it cannot replace
 * one that the app has under that id.
 */
const { [MENUS]: menuTable, [DISHES]: dishTable } = model.datasources[DATASOURCE].tables;
export const samplerTables = { [MENUS]: menuTable, [DISHES]: dishTable };

const app = appDatasources[DATASOURCE];
/**
 * Copies at both levels leave the app's own model unchanged. For the same id, the later spread
 * wins, which is the sampler's table.
 */
export const datasources = {
  [DATASOURCE]: { ...app, tables: { ...app.tables, ...samplerTables } },
};
