import type { ComponentType } from 'react';
import { ComponentInstance } from '../../components/ComponentInstance/ComponentInstance';
import { Ellipse } from '../../components/Ellipse/Ellipse';
import { guarded } from '../../components/ErrorBoundary/guarded';
import { Group } from '../../components/Group/Group';
import { ImageView } from '../../components/ImageView/ImageView';
import { Label } from '../../components/Label/Label';
import { LayoutSection } from '../../components/LayoutSection/LayoutSection';
import { LibraryComponent } from '../../components/LibraryComponent/LibraryComponent';
import { Line } from '../../components/Line/Line';
import { List } from '../../components/List/List';
import { WrappedListItem } from '../../components/List/ListItem';
import { Section } from '../../components/Section/Section';
import { Table } from '../../components/Table/Table';
import { VideoView } from '../../components/VideoView/VideoView';
import { WebView } from '../../components/WebView/WebView';
import { objectTypes } from '../../constants';
import { Checkbox } from '../../inputs/Checkbox/Checkbox';
import { Picker } from '../../inputs/DatePicker/DatePicker';
import { FileUpload } from '../../inputs/FileUpload/FileUpload';
import { Form } from '../../inputs/Form/Form';
import { ImageUpload } from '../../inputs/ImageUpload/ImageUpload';
import { Input } from '../../inputs/Input/Input';
import { LocationInput } from '../../inputs/LocationInput/LocationInput';
import { Select } from '../../inputs/Select/Select';
import { Column, ColumnSpacer, Row, RowSpacer, Wrapper } from '../../layout/containers';
import type { BaseProps, LayoutNode } from '../../types';

type ObjectClasses = [string, ComponentType<BaseProps>][];

/** These only arrange what they hold. */
const containers: ObjectClasses = [
  [objectTypes.WRAPPER, Wrapper],
  [objectTypes.ROW, Row],
  [objectTypes.COLUMN, Column],
  [objectTypes.ROW_SPACER, RowSpacer],
  [objectTypes.COLUMN_SPACER, ColumnSpacer],
  [objectTypes.GROUP, Group],
  [objectTypes.COMPONENT_INSTANCE, ComponentInstance],
];

const builtInObjects: ObjectClasses = [
  [objectTypes.LABEL, Label],
  [objectTypes.SECTION, Section],
  [objectTypes.LAYOUT_SECTION, LayoutSection],
  [objectTypes.LINE, Line],
  [objectTypes.ELLIPSE, Ellipse],
  [objectTypes.IMAGE, ImageView],
  [objectTypes.VIDEO, VideoView],
  [objectTypes.WEB_VIEW, WebView],

  [objectTypes.LIST, List],
  [objectTypes.LIST_ITEM, WrappedListItem],
  [objectTypes.TABLE, Table],

  [objectTypes.INPUT, Input],
  [objectTypes.SELECT, Select],
  [objectTypes.LOCATION_INPUT, LocationInput],
  [objectTypes.DATE_PICKER, Picker],
  [objectTypes.IMAGE_UPLOAD, ImageUpload],
  [objectTypes.FILE_UPLOAD, FileUpload],
  [objectTypes.CHECKBOX, Checkbox],
  [objectTypes.FORM, Form],
];

/** Which component draws the objects of a type. */
const objectClasses = new Map([
  ...containers,
  ...builtInObjects.map(([type, objectClass]) => [type, guarded(objectClass)] as const),
  [objectTypes.LIBRARY_COMPONENT, LibraryComponent],
]);

export function getObjectClass({
  type,
  attributes,
}: LayoutNode): ComponentType<BaseProps> | undefined {
  const holdsOthers = type === objectTypes.SECTION && attributes?.purpose === 'container';
  const objectClass = objectClasses.get(holdsOthers ? objectTypes.LAYOUT_SECTION : type);
  if (!objectClass) console.warn(`I don't know how to render ${type}`);
  return objectClass;
}
