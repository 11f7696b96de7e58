export const researchConsentText = `
## Kavuni Speech Data Collection Consent Policy

### What is Kavuni Speech?

Kavuni Speech is an app with which children practise sounds, syllables and words. They watch short videos of other children who speak, and imitate them in front of the camera of the phone or tablet. Playful stickers follow the child's face and reward every attempt.

The app is a help for practice at home. It does not diagnose, and it does not take the place of a speech and language therapist.

### Introduction

You are being asked whether your child may take part in a research study that is carried out inside the app. This page explains what the study is for, what is collected and what is not, and what you can do if you change your mind. Please read it at your own pace. If anything is unclear, write to us before you decide.

Taking part is your own free choice. The app works in the same way for children who take part and for children who do not.

### Why have we launched this study?

Children learn to speak by watching, listening and trying. We would like to understand better how a child's mouth and face move while a new sound is being learned, and which exercises help at which moment. With that knowledge, exercises can be chosen with more care, and the app can notice sooner when a child has succeeded.

### How does my participation help research?

While your child practises, the app can note how points on the face move and can keep the sound of the attempt. Many such notes together show patterns that a single one cannot show. They help us to:

- recognise an attempt at a sound more reliably;
- put exercises into an order that suits more children;
- find exercises that are too hard, too easy or unclear.

### Who can take part?

A child can take part when all three of these conditions are met:

1. The child uses Kavuni Speech on a device with a front camera.
2. You are the child's parent or legal guardian.
3. You have read this policy and have given your consent in the app.

### Are you looking for certain people?

No. Children of every level of speech are welcome: those who do not speak yet, those who say their first words, and those who practise single sounds. Notes from many different children make the results fairer and more useful.

### Can my child take part with a diagnosis?

Yes. Children with autism, Down syndrome, a speech delay, apraxia of speech or any other diagnosis can take part, and so can children without one. You do not have to tell us about a diagnosis. If you do so in your child's profile, it helps us to see for whom an exercise works.

### What will I be told about my child?

The study does not produce results about a single child, and we cannot send you a personal evaluation. You will find your child's own practice, with the exercises that were done and the time that was spent, in the progress pages of the app, whether you take part in the study or not.

If you are worried about your child's speech, please talk to your paediatrician or to a speech and language therapist.

### How long does taking part take?

There are no appointments and no extra tasks. Your child practises just as before, for as long as you and your child like. Taking part begins with your consent and ends when you withdraw it, when you delete your account, or when we end the study.

### Can I enroll more than one child?

Yes. Your consent holds for the children in your account who practise in the app. If you would like only one of them to take part, please switch the study off in the settings while the others practise.

### Who sees the videos of my child?

Nobody, because no videos are recorded for the study. The picture of the camera stays on your device. The app only works out the position of points on the face from it, such as the corners of the mouth, the lips, the chin and the eyes, and then lets the picture go.

The points are numbers. A face cannot be shown from them as a photo would show it.

### Who sees the facial points?

Only members of our team who work on the study, and who need the facial points for that work. They see them without your child's name and without your e-mail address. We do not sell the points and do not use them for advertising.

### Who hears the audio?

The sound of an attempt may be kept so that it can be compared with the movement of the mouth. Only members of our team who work on the study can listen to it. They are bound to keep what they hear to themselves.

It may happen that other voices in the room can be heard too. If you would not like that, please practise in a quiet room, or switch the study off for that time.

### Who owns the data?

The notes about your child remain yours. With your consent you allow us to use them for the purposes that are named on this page, and for no others. You can take this permission back at any time.

### Is any of this sent to the app stores?

No. The companies that run the app stores receive neither facial points nor audio from us. They have their own rules for what they learn when you download an app or pay for a subscription; please read those in the store of your device.

### How is confidentiality kept?

Each child in the study is given a number. Facial points and audio are kept under that number, apart from names and addresses. When we tell others about what we have learned, we speak of groups of children only, never of one child who could be recognised.

There is one exception: if a law or a court obliges us to hand over certain information, we have to do so. We will then tell you about it, if we are allowed to.

### What if I change my mind?

You can leave the study at any time and need not give a reason:

1. Open the settings of the app.
2. Choose the item for data collection.
3. Switch it off.

From that moment on nothing further is collected for the study. If you would also like us to delete what has been collected so far, write to [support@kavuni.com](mailto:support@kavuni.com) from the e-mail address of your account. Results that have already been worked out from many children together cannot be taken apart again, but they hold nothing that leads back to your child.

Leaving the study has no disadvantages for you or your child.

### Will you contact me by e-mail?

We may write to the e-mail address of your account when this policy changes, or when we have a question about the study. You do not have to answer. If you do not wish to receive such messages, tell us in a short reply.

### Whom can I ask for technical support?

Write to [support@kavuni.com](mailto:support@kavuni.com) if the camera, the microphone or the app does not work as it should. Please tell us which device you use and what happened. Never send us your password.

### What does this policy cover?

This policy covers what is collected for research in Kavuni Speech. It does not cover our other apps or our website, nor what other companies do. For everything else that concerns your account, our general [privacy policy](https://www.kavuni.com/en/legal/privacy-speech/) holds as well.

### What does the app collect?

With your consent, the app collects for the study:

- the position of points on the face while an exercise runs;
- the sound of your child's attempts;
- which exercise was done, when, and for how long;
- the age of your child and what you have entered about your child's speech;
- the kind of device and the version of the app.

It does not collect photos or videos, the place where you are, your contacts, or anything from other apps. Nothing is collected for the study while no exercise is running.

### How is personal information kept secure?

Information travels from your device to us over encrypted connections, and it is stored on protected servers. Only people who need it for their work can reach it. We check these rights regularly and take them away when they are no longer needed.

No way of storing information is perfectly safe. Should we learn that information about your child has reached somebody who should not have it, we will tell you without delay, together with what you can do.

### What choices do I have?

You decide whether your child takes part, and you can decide anew every day. You also have the right to:

- ask what we keep about your child, and to receive a copy of it;
- have mistakes corrected;
- have what we keep deleted;
- complain to the authority for data protection where you live.

If you do not agree to the study, simply close this page or choose not to take part. Your child can go on practising.

### Whom can I ask if I have questions?

We are glad to answer questions about the study, before you decide and at any later time. Write to [support@kavuni.com](mailto:support@kavuni.com), and put the word "research" into the subject, so that your message reaches the right people.

Please take a copy of this text if you would like to keep it. It can also be found in the app at any time.

### Where can I write to?

Kavuni

Research and Data Protection

Sample Street 1, 00000 Sample Town

[support@kavuni.com](mailto:support@kavuni.com)
`;
