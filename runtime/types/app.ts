import type { DataModel } from './data-model';
import type { ManifestMap } from './manifest';
import type { ScreenDefinition } from './screen';

export interface BrandingFont {
  family?: string;
  category?: string;
  /** The weights the family has; "regular" stands for 400. */
  variants?: string[];
}

export interface Branding {
  primary: string;
  secondary: string;
  text: string;
  background: string;
  fonts?: { body?: BrandingFont; heading?: BrandingFont } | null;
}

/** Everything the app is, apart from its screens. */
export interface AppRoot {
  id: string;
  name: string;
  branding?: Branding;
  datasources: DataModel;
  magicLayout?: boolean;
  webSettings?: { previewType?: string; layoutMode?: string; showAddToHomeScreen?: boolean };
  Organization?: { id: number };
  OrganizationId?: number;
  associatedApps?: { id: string; name: string }[];
  /** Library name to component name to app-wide property values. */
  libraryGlobals?: Record<string, Record<string, Record<string, unknown>>>;
  authComponentId?: string;
  launchComponentId: string;
  primaryPlatform?: 'mobile' | 'web';
  libraryComponentManifests?: ManifestMap;
  externalUsers?: Record<
    'login' | 'signup',
    { authToken: { formattedKey: string }; id: { formattedKey: string } }
  >;
}

/** The one value that the runtime interprets. */
export interface AppObject extends AppRoot {
  /** The screens: what the document calls a "component" is one of them. */
  components: Record<string, ScreenDefinition>;
}

export type Flags = Record<string, unknown>;
