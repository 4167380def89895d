import { useEffect, useRef, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import NativeMap, { Marker } from 'react-native-maps';
import { placesInView, STEP } from './camera';
import type { MapViewProps, Position } from './types';

/** How wide Google's pin is, and a picture in its frame. */
const PIN = 27;
const FRAME = 46;

const EDGE = { top: 72, right: 48, bottom: 48, left: 48 };

/** In degrees. With nothing around it, the map would show a single place from right above. */
const SURROUNDINGS = 0.002;

const withSurroundings = ({ latitude, longitude }: Position): Position[] =>
  [-SURROUNDINGS, SURROUNDINGS].map((away) => ({
    latitude: latitude + away,
    longitude: longitude + away,
  }));

/** The phone's own map. */
export function MapView({ kind, customStyle, showsUser, markers, search }: MapViewProps) {
  const map = useRef<NativeMap>(null);
  const [isReady, setReady] = useState(false);
  const [user, setUser] = useState<Position>();
  const places = JSON.stringify(
    placesInView(
      markers.map(({ position }) => position),
      user,
    ),
  );

  const shownSearch = useRef(search);
  const wasTouched = useRef(false);

  useEffect(() => {
    if (search !== shownSearch.current) wasTouched.current = false;
    shownSearch.current = search;
    const positions = (JSON.parse(places) as Position[]).flatMap(withSurroundings);
    if (isReady && !wasTouched.current && positions.length > 0) {
      map.current?.fitToCoordinates(positions, { edgePadding: EDGE, animated: false });
    }
  }, [isReady, places, search]);

  return (
    <NativeMap
      ref={map}
      style={StyleSheet.absoluteFill}
      userInterfaceStyle="light"
      mapType={kind === 'roadmap' ? 'standard' : kind}
      customMapStyle={customStyle}
      showsUserLocation={showsUser}
      // The first position is enough: the map must not move away under the user's fingers.
      onUserLocationChange={({ nativeEvent: { coordinate, error } }) => {
        // On iOS an unknown position comes as one in the Gulf of Guinea, with the reason beside it.
        if (!error?.message) setUser((first) => first ?? coordinate);
      }}
      onMapReady={() => setReady(true)}
      // Apple's maps do not tell who has moved them.
      onTouchStart={() => {
        // Whoever moves an empty map still waits for the markers.
        if (markers.length > 0) wasTouched.current = true;
      }}
    >
      {markers.map(({ id, position, label, picture, aside = 0, onPress }) => (
        <Marker
          key={id}
          coordinate={position}
          // Apple's maps go by points, Google's by the share of the marker's width.
          centerOffset={{ x: aside * STEP, y: 0 }}
          anchor={{
            x: 0.5 - (aside * STEP) / (picture ? FRAME : PIN),
            y: picture ? 0.5 : 1,
          }}
          accessibilityLabel={label}
          onPress={onPress}
        >
          {picture && (
            <View style={styles.frame}>
              <Image source={picture} style={styles.picture} />
            </View>
          )}
        </Marker>
      ))}
    </NativeMap>
  );
}

const styles = StyleSheet.create({
  frame: { padding: 3, borderRadius: 23, backgroundColor: '#ffffff' },
  picture: { width: 40, height: 40, borderRadius: 20 },
});
