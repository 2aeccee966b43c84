import { StyleSheet, View } from 'react-native';
import { Button, Field } from '@/core/controls';
import { Row, Screen } from '@/core/layout';
import { Empty } from '@/core/status';

export default function ChatScreen() {
  return (
    <Screen
      inTab
      footerInput
      footer={
        <Row>
          <View style={styles.input}>
            <Field placeholder="پیام" />
          </View>
          <Button title="ارسال" kind="primary" onPress={() => {}} />
        </Row>
      }
    >
      <Empty text="هنوز پیامی نیست." icon="chat-outline" />
    </Screen>
  );
}

const styles = StyleSheet.create({ input: { flex: 1 } });
