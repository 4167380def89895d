import { SCREENS } from '../../app-definition/screen-ids';
import { card, label } from '../../language/objects';
import { screen } from '../../language/screen';

/** Shown to customers whose app is older than the database expects. */
export const updateAvailable = screen(SCREENS.updateAvailable, {
  frame: 'notice',
  body: [
    card(
      [
        label(
          'New App Update Available\n\nPlease go to the Apple App Store or Google Play Store to ensure you are on the latest version.\n',
          { textAlignment: 'center' },
        ),
      ],
      {
        backgroundColor: '#f5f5f5',
        layout: { marginTop: 150, marginLeft: 32, marginRight: 32, paddingTop: 24 },
      },
    ),
  ],
});
