import { Text, type TextProps } from 'react-native';

/** Stands for a document that the frame of a page would not show, but download. */
export const DocumentLink = (props: TextProps) => (
  <Text role="link" style={{ textDecorationLine: 'underline' }} {...props} />
);
