import { Text } from 'react-native';

/** The least that this toolchain can show: what the app's first screens are measured against. */
export default function Empty() {
  return <Text>سلام</Text>;
}
