import { screen, waitFor } from '@testing-library/react-native';
import { pickDocuments } from '@/platform/files/documents';
import { pickImages } from '@/platform/files/pickImages';
import { press, type } from '@/testing/person';
import { renderScreen } from '@/testing/renderScreen';
import { PromptInputActionMenuContent } from '../shelf/Menu';
import { PromptInputButton } from '../shelf/PromptInputButton';
import { PromptInputProvider } from './attachments';
import { PromptInput, PromptInputSubmit, PromptInputTextarea } from './PromptInput';
import { PromptInputActionMenuTrigger } from './PromptInputLayout';

jest.mock('@/platform/files/documents');
jest.mock('@/platform/files/pickImages');

test('attachments are sent with the typed text, and sending clears both', async () => {
  jest.mocked(pickImages).mockResolvedValue([{ uri: 'file:///a', base64: 'QQ==' }]);
  jest.mocked(pickDocuments).mockResolvedValue([{ uri: 'file:///b', name: 'b.pdf' }]);
  const onSubmit = jest.fn();
  await renderScreen(
    <PromptInputProvider>
      <PromptInput onSubmit={onSubmit}>
        <PromptInputActionMenuContent trigger={(opener) => <PromptInputActionMenuTrigger {...opener} />} />
        <PromptInputTextarea />
        <PromptInputButton>gpt-4.1</PromptInputButton>
        <PromptInputSubmit />
      </PromptInput>
    </PromptInputProvider>,
    { as: null },
  );
  screen.getByText('gpt-4.1');
  const send = () => screen.getByLabelText('Send message');
  await type('Message Korvanta AI', '  ');
  expect(send()).toBeDisabled();
  for (const name of ['Add attachment', 'Select Image', 'Select Document', 'Close menu']) await press(name);
  await waitFor(() => expect(send()).toBeEnabled());
  await press('Send message');
  expect(onSubmit.mock.calls[0][0]).toMatchObject({
    text: '  ',
    files: [{ filename: expect.stringMatching(/^image-\d+\.jpg$/), url: 'data:image/jpeg;base64,QQ==' }, { url: 'file:///b' }],
  });
  expect(send()).toBeDisabled();
});
