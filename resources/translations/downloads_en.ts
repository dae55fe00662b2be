<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en">
<context>
    <name>Common</name>
    <message>
        <source>Hint</source>
        <translation>Note</translation>
    </message>
    <message>
        <source>NoFilesForDownloading</source>
        <translation>There are no recordings of this time to download.</translation>
    </message>
    <message>
        <source>NoFileFound</source>
        <translation>: no recording shows what was looked for.</translation>
    </message>
    <message>
        <source>DownloadingCompleted</source>
        <translation>has been downloaded.</translation>
    </message>
    <message>
        <source>DownloadException</source>
        <translation> could not be downloaded. </translation>
    </message>
    <message>
        <source>Vexa-Core_Client.StreamRecombinationCompleted.msg</source>
        <translation>now has its sound.</translation>
    </message>
    <message>
        <source>Vexa-Core_Client.StreamRecombinationException.msg</source>
        <translation> was downloaded, but could not be given its sound. </translation>
    </message>
    <message>
        <source>DownloadMayHaveFailedDueToTheMaximumNumberOfDeviceFetchChannelsPleaseCloseItClickTheCorrespondingPlaybackWindowAgainAfterDownloading</source>
        <translation>The device may be sending as many recordings as it can, so %1 was not downloaded. Stop its playback, then download again.</translation>
    </message>
    <message>
        <source>TheFlowControlCanOnlyBeSetWhenDownloading</source>
        <translation>The speed can only be limited while a download runs.</translation>
    </message>
    <message>
        <source>CompletedToConfigureTheFlowControl</source>
        <translation>The download speed is limited.</translation>
    </message>
    <message>
        <source>FailedToConfigureTheFlowControl</source>
        <translation>Limit the download speed</translation>
    </message>
</context>
<context>
    <name>DownloadsPanel</name>
    <message>
        <source>DownloadWaits</source>
        <translation>Waiting</translation>
    </message>
    <message>
        <source>DownloadRuns%1</source>
        <translation>%1 %</translation>
    </message>
    <message>
        <source>DownloadPaused%1</source>
        <translation>Paused at %1 %</translation>
    </message>
    <message>
        <source>DownloadFailed</source>
        <translation>Failed</translation>
    </message>
    <message>
        <source>DownloadFinished</source>
        <translation>Downloaded</translation>
    </message>
    <message>
        <source>DownloadGetsItsSound</source>
        <translation>Downloaded, the sound is being added</translation>
    </message>
    <message>
        <source>DownloadWithoutSound</source>
        <translation>Downloaded, but without its sound</translation>
    </message>
    <message>
        <source>PauseDownload</source>
        <translation>Pause</translation>
    </message>
    <message>
        <source>ContinueDownload</source>
        <translation>Continue</translation>
    </message>
    <message>
        <source>OpenDownloadFolder</source>
        <translation>Open the folder</translation>
    </message>
    <message>
        <source>DeleteDownload</source>
        <translation>Remove from the list; a download that runs ends</translation>
    </message>
    <message>
        <source>FolderNotOpened%1</source>
        <translation>The folder could not be opened: %1</translation>
    </message>
    <message>
        <source>NoDownloads</source>
        <translation>Recordings that you download are listed here.</translation>
    </message>
</context>
<context>
    <name>TitledWindow</name>
    <message>
        <source>Downloads</source>
        <translation>Downloads</translation>
    </message>
</context>
</TS>
