import 'expo';
import { AppRegistry, InteractionManager, Platform } from 'react-native';
import App from './App';
import { settings } from './app-definition/settings';
import { initTracing } from './platform/tracing';

const APP_KEY = 'KorvaneApp';

initTracing(settings.errorReportingDSN, {
  release: settings.appVersion,
  traceDomains: settings.traceDomains,
});

AppRegistry.registerComponent(APP_KEY, () => App);
// The name under which Expo's own phone projects start their root component.
AppRegistry.registerComponent('main', () => App);

if (Platform.OS === 'web') {
  // Long lists add their rows for so many milliseconds at a time. The toolkit would wait until the page is
  // idle otherwise, which it is not while somebody scrolls.
  InteractionManager.setDeadline(16);
  // In a task of its own: slow phones answer taps between the two.
  setTimeout(() =>
    AppRegistry.runApplication(APP_KEY, { rootTag: document.getElementById('root') }),
  );
}
