import type {
  BindingType,
  Comparator,
  DataType,
  DateFormat,
  NumberFormat,
  SelectorType,
  SortDirection,
  SourceType,
} from '../constants';

/** Picks the one record that a record link stands for. */
export interface Selector {
  type: SelectorType;
  /** The list whose row is meant, for a list-item selector. */
  listObjectId?: string;
  /** The select input (or the path of list ids that leads to it), for a select-value selector. */
  selectObjectId?: string | string[];
  /** Where that select stands, if on another screen. */
  screenId?: string;
}

export interface Sort {
  type?: DataType;
  fieldId: string;
  direction: SortDirection;
  /** Where distances are measured from, for a sort by distance. */
  reference?: { source: Source; fallback?: unknown };
}

/** One AND-condition of a filter group. */
export interface FilterCondition {
  id?: string;
  /** A field id, or a binding that leads to the field of a related record. */
  fieldId?: string | Binding;
  comparator: Comparator;
  comparison?: Source;
  comparison2?: Source;
  comparatorOptions?: Record<string, Source>;
}

/** OR-groups of AND-conditions. */
export type Filter = FilterCondition[][];

export interface SourceOptions {
  filter?: Filter;
  /** A numeric text counts as its number, the empty text as no limit. */
  limit?: number | string | null;
  queryParams?: { name: string; value: Source }[];
  params?: Record<string, Source>;
  operation?: string;
  /** Date-time sources: the start of the local day instead of now, and days to move by. */
  startOfDay?: boolean;
  offset?: number;
  /** Inputs: in place of the value, what tells one choice from the next. */
  isChoice?: boolean;
}

/** One link of a source chain; the innermost link has no `source`. */
export interface BindingSource {
  type: SourceType;
  source?: Source;
  datasourceId?: string;
  tableId?: string;
  collectionId?: string;
  endpointId?: string;
  fieldId?: string;
  dataType?: DataType;
  selector?: Selector;
  options?: SourceOptions;
  sort?: Sort;
  objectId?: string | string[];
  paramId?: string;
  /** Autosave links: the record whose membership in the inner list is tested. */
  value?: Source;
  customActionId?: string;
  key?: string;
  argumentIndex?: number;
  uri?: boolean;
  isUploadURL?: boolean;
}

export interface Format {
  type?: NumberFormat | DateFormat | null;
  prefix?: string;
  suffix?: string;
  prefixSingular?: string;
  suffixSingular?: string;
  currency?: string;
}

export interface BindingOptions {
  /** The list is fetched in pages. */
  paginate?: boolean;
  /** The value is fetched again periodically while its screen is on top. */
  listenForChanges?: boolean;
  /** An invisible object gives up its space. */
  affectLayout?: boolean;
  /** The field of a select's records that labels its options. */
  labelField?: string;
  /** The field that a select stores of the chosen record instead of its id. */
  valueField?: string;
}

/** A condition on a bound value. */
export interface Condition {
  comparator?: Comparator;
  comparison?: Source;
  comparison2?: Source;
  comparatorOptions?: Record<string, Source>;
}

export interface Binding extends Condition {
  type: 'binding';
  /** Absent on the record binding of a form, which is filed under the form's object id. */
  id?: string;
  bindingType?: BindingType;
  source: Source;
  format?: Format;
  options?: BindingOptions;
}

export type FormulaOperator =
  | 'sum'
  | 'subtraction'
  | 'product'
  | 'division'
  | 'negative'
  | 'round'
  | 'floor'
  | 'abs'
  | 'sqrt'
  | 'pow'
  | 'log10'
  | 'random'
  | 'kilometers'
  | 'miles';

/** A node of a parsed formula: a value, or an operator followed by its operands. */
export type FormulaNode = Literal | Binding | BindingSource | FormulaOperation;
type FormulaOperation = [operator: FormulaOperator, ...operands: FormulaNode[]];

export interface Formula {
  type: 'formula';
  id?: string | null;
  /** What the person who wrote the formula sees: texts, operators and bindings in order. */
  formula: unknown[];
  /** The same as a tree; without one the formula has no value. */
  parsedFormula?: FormulaNode;
  /** Guessed from the bindings in `formula` when absent. */
  outputDataType?: DataType;
  format?: Format;
  /** The screen under which the formula's random numbers are filed. */
  componentId?: string;
}

export interface StoredImage {
  url?: string;
  uri?: string;
  filename?: string;
  size?: number;
  width?: number;
  height?: number;
  metadata?: { blurHash?: string; [key: string]: unknown };
}

export interface ImageBinding {
  type: 'imageBinding';
  id?: string;
  imageType: 'uploaded' | 'internal' | 'dynamic';
  filename1x?: StoredImage;
  binding?: Binding;
  source?: Source;
  options?: {
    placeholderImageEnabled?: boolean;
    placeholderImage?: string;
    placeholderImageMetadata?: StoredImage['metadata'];
  };
}

interface FileBinding {
  type: 'fileBinding';
  id?: string;
  fileType?: string;
  filename1x?: StoredImage;
  binding?: Binding;
}

type Literal = string | number | boolean | null | undefined;

/** Everything that may stand where a value is expected. */
export type Source =
  Literal | Binding | BindingSource | Formula | ImageBinding | FileBinding | TextWithBindings;

/** Literal texts and bindings, evaluated one by one and joined. */
export interface TextWithBindings extends Array<Source> {}
