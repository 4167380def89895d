export interface Position {
  latitude: number;
  longitude: number;
}

export interface MapMarker {
  id: string | number;
  position: Position;
  /** What a screen reader says. */
  label: string;
  /** Stands in for the pin. */
  picture?: { uri: string };
  /** Steps to the left (below 0) or right of a position at which other markers stand, too. */
  aside?: number;
  onPress?(): void;
}

interface MapStyleElement {
  featureType?: string;
  elementType?: string;
  stylers: object[];
}

export interface MapViewProps {
  kind: 'roadmap' | 'hybrid' | 'satellite' | 'terrain';
  /** Changes to the vendor's map style, where the platform's map takes them. */
  customStyle?: MapStyleElement[];
  showsUser: boolean;
  markers: MapMarker[];
  /**
   * What the markers were searched by. The map shows all markers of another search; while those of one come and
   * go, it stays where the user has moved it.
   */
  search?: string;
}
