import { View } from 'react-native';
import { Button } from '@/core/controls';
import { Row } from '@/core/layout';
import { T } from '@/core/text';
import { useTheme } from '@/core/theme';
import type { UnsentFile } from './fieldWork';
import type { FieldFiles } from './useFieldFiles';

interface FailedFilesProps {
  files: FieldFiles;
  nameOf: (file: UnsentFile) => string;
}

/** The files of a field that couldn't be sent: they stay until they are sent again or given up. */
export function FailedFiles({ files, nameOf }: FailedFilesProps) {
  const { c } = useTheme();
  return files.unsent.map(
    (file) =>
      file.error !== null && (
        <View key={file.n}>
          <T v="small" color={c.red}>
            {`⚠️ ${nameOf(file)}: ${file.error}`}
          </T>
          <Row>
            <Button small title="دوباره" icon="refresh" onPress={() => files.again(file)} />
            <RemoveButton onPress={() => files.drop(file)} />
          </Row>
        </View>
      ),
  );
}

export function RemoveButton({ onPress }: { onPress: () => void }) {
  return <Button small kind="ghost" icon="delete-outline" title="حذف" onPress={onPress} />;
}
