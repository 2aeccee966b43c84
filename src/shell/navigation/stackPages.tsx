import { Stack } from 'expo-router/stack';

/** The screens of a stack, each with its title. A screen that no stack declares would be open to everyone. */
export const stackPages = (titles: Record<string, string>) =>
  Object.entries(titles).map(([name, title]) => <Stack.Screen key={name} name={name} options={{ title }} />);
