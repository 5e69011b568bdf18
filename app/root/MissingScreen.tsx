import { Text, View } from 'react-native';

/** Answers every route whose feature isn't built yet. */
export function MissingScreen({ route }: { route: { name: string; params?: object } }) {
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
      <Text>{route.name}</Text>
      <Text>{JSON.stringify(route.params)}</Text>
    </View>
  );
}
